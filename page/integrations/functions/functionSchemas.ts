/*
 * Holds the validation rules of the function form, one yup schema for each kind of function. The
 * small rules at the top are building blocks that the schemas share, and common adds the fields
 * that all kinds have. Which schema applies is decided outside, by the kind that functionKind
 * derives from the flags.
 */
import { type AnyObjectSchema, boolean, mixed, object, string } from "yup";
import { parametersVal } from "./FunctionParametersSchema";
import type { FunctionKind } from "./functionKinds";

/**
 * Sharing these constants between schemas works because yup schemas are immutable:
 * optionalText.max(255) below gives a new schema and leaves this one without a limit.
 */
const optionalFlag = boolean().nullable();
const optionalText = string().nullable();
/**
 * In yup, required also refuses an empty text. The longest length itself is still allowed, and the
 * label replaces the field name in messages.
 */
const requiredText = (longest: number, label?: string) => {
  const text = string().required().max(longest);
  return label ? text.label(label) : text;
};
/**
 * Null and undefined pass before isRecord is asked, while a list or a plain text is refused.
 */
const optionalRecord = mixed<object>()
  .nullable()
  .test(
    "record",
    ({ path }) => `${path} must be an object`,
    (value) => value == null || isRecord(value),
  );
const isRecord = (value: unknown) => typeof value === "object" && !Array.isArray(value);

/**
 * Whether the text is an address. Names in double braces stand for values that are filled in when the function is
 * called.
 */
function isAddressWithPlaceholders(address?: string) {
  return Boolean(address) && URL.canParse((address as string).replace(/\{\{[^}]+\}\}/g, "placeholder"));
}

/**
 * The limit for descriptions is a parameter because API functions may use 512 characters and the
 * other kinds 255.
 */
const common = (longestDescription: number) => ({
  name: string()
    .required()
    .matches(/^\w+$/, "Only alphanumeric characters and underscores are allowed without spaces.")
    .max(64, "Too long, maximum of 64 characters are allowed."),
  description: requiredText(longestDescription),
  isCallbackFn: optionalFlag,
});

/** The rules for each kind of function. */
export const functionSchemas: Record<FunctionKind, AnyObjectSchema> = {
  API: object({
    ...common(512),
    requestType: requiredText(10),
    authorisationType: requiredText(50),
    url: requiredText(255).test(
      "is-valid-url-with-templates",
      "Must be a valid URL with optional {{variables}} for dynamic injection of path params",
      isAddressWithPlaceholders,
    ),
    parameters: parametersVal,
    model: requiredText(255).notOneOf(["None"]),
    headers: optionalRecord,
    staticArgs: optionalRecord,
    paramsAsPath: optionalFlag,
    isDatabaseScript: optionalFlag,
    scope: optionalText,
  }),
  DB: object({
    ...common(255),
    dbScript: requiredText(255, "Stored procedure"),
    parameters: parametersVal,
    isDatabaseScript: optionalFlag,
    scope: optionalText,
  }),
  HTML: object({
    ...common(255),
    htmlUrl: requiredText(255, "URL"),
    htmlFormOnSuccessfulSubmitMessage: optionalText.max(255).label("Success message"),
    htmlFormOnFailedSubmitMessage: optionalText.max(255).label("Failure message"),
    isHtmlRedirectFn: optionalFlag,
  }),
  CHAT: object({
    ...common(255),
    chatScript: requiredText(2048, "Script"),
    chatAction: requiredText(255, "Action"),
  }),
  CODE: object({
    ...common(255),
    parameters: parametersVal,
    codeExecutionEnvironmentID: string().required("Please select an execution hook").label("Code execution hook"),
    handedOffToHumanOnCall: optionalFlag,
  }),
};
