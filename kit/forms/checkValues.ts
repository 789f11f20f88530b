import { type AnyObjectSchema, ValidationError } from "yup";
import { getIn, setIn } from "./fieldPath";

/** The errors by field. For a nested schema, the value is a record or list of errors. */
export type FormErrors = Record<string, unknown>;

/** The key for the error of a rule that checks several fields and belongs to none. */
export const wholeForm = "";

type Holder = Record<string, unknown>;

/** The results of `withoutEmptyTexts`. They can be kept, because records and lists are never changed in place. */
const lookedAt = new WeakMap<object, unknown>();

/** Removes empty texts, which count as missing. A value without any is returned as it is. */
function withoutEmptyTexts(value: unknown): unknown {
  if (value === "") return undefined;
  if (typeof value !== "object" || value === null) return value;
  if (!Array.isArray(value) && Object.getPrototypeOf(value) !== Object.prototype) return value;
  if (!lookedAt.has(value)) lookedAt.set(value, withFilledMembers(value as Holder));
  return lookedAt.get(value);
}

function withFilledMembers(holder: Holder): Holder {
  let filled = holder;
  for (const name of Object.keys(holder)) {
    const member = withoutEmptyTexts(holder[name]);
    if (member === holder[name]) continue;
    if (filled === holder) filled = (Array.isArray(holder) ? [...holder] : { ...holder }) as Holder;
    filled[name] = member;
  }
  return filled;
}

const kinds: Record<string, string> = {
  array: "a list in brackets: [ ]",
  boolean: "yes or no",
  date: "a date",
  number: "a number",
  object: "a record in braces: { }",
  string: "a text",
};

/** Replaces the technical messages of rules that have no message of their own. */
function inPlainWords({ message, type, params, path }: ValidationError): string {
  const label = String(params?.label ?? path);
  if (type === "typeError" && message.includes("but the final value was")) {
    return `${label} must be ${kinds[String(params?.type)] ?? "something else"}`;
  }
  if (message === `${label} cannot be null`) return `${label} is a required field`;
  return message;
}

/** The first error that a schema finds in each field. */
export async function checkValues(schema: AnyObjectSchema | undefined, values: object): Promise<FormErrors> {
  const data = withoutEmptyTexts(values);
  try {
    // Creating the stack traces of many errors would take longer than everything else at a key press.
    await schema?.validate(data, { abortEarly: false, context: data as object, disableStackTrace: true });
    return {};
  } catch (error) {
    if (!(error instanceof ValidationError)) throw error;
    let errors: FormErrors = {};
    for (const problem of error.inner.length > 0 ? error.inner : [error]) {
      const { path } = problem;
      const message = inPlainWords(problem);
      if (!path) errors = { ...errors, [wholeForm]: message };
      else if (getIn(errors, path) === undefined) errors = setIn(errors, path, message);
    }
    return errors;
  }
}
