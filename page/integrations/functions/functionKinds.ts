/*
 * Ties the kinds of functions to the flags and start values that belong to them. The id picked in
 * the menu for new functions selects an entry of newFunctions, and the flags in that entry later
 * lead functionKind to the same kind. The entries and the order of the tests in functionKind
 * therefore have to agree.
 */
import { Assets } from "@kit/foundation/Assets";
import type { AgentFunction } from "@page/data/model/agents";
import type { FunctionValues } from "./FunctionValues";

/**
 * These names are also the keys of functionSchemas, so a further kind compiles only once it has
 * rules there.
 */
export type FunctionKind = "API" | "DB" | "CODE" | "HTML" | "CHAT";

type KindFlags = Pick<AgentFunction, "isDatabaseScript" | "isHtmlFn" | "isChatFn" | "isCodeTemplate">;

/** Finds out the kind of a function. No field holds it, so the first flag that is set decides. */
export function functionKind({ isDatabaseScript, isHtmlFn, isChatFn, isCodeTemplate }: KindFlags): FunctionKind {
  // The order matters when several flags are set: isDatabaseScript together with isCodeTemplate
  // gives "DB". Flags that are false, null or absent count alike, and with none set the result is
  // "API".
  if (isDatabaseScript) return "DB";
  if (isHtmlFn) return "HTML";
  if (isChatFn) return "CHAT";
  return isCodeTemplate ? "CODE" : "API";
}

/** The options of the menu beside "New function". */
export const newFunctionOptions = [
  { id: "NEW_API_FUNCTION", label: "API function", icon: Assets.icons.api },
  { id: "NEW_DB_FUNCTION", label: "DB function", icon: Assets.icons.data },
  { id: "NEW_CODE_FUNCTION", label: "Python function", icon: Assets.icons.code },
  { id: "NEW_HTML_FUNCTION", label: "HTML function", icon: Assets.icons.html },
  { id: "NEW_CHAT_FUNCTION", label: "Chat function", icon: Assets.icons.quantumChat },
] as const;

/**
 * Derived from the list above, so a new menu option makes the compiler ask for its entry in
 * newFunctions.
 */
export type NewFunctionId = (typeof newFunctionOptions)[number]["id"];

/** An example that shows how to describe a function's arguments. */
const exampleParameters = {
  type: "object",
  properties: {
    location: { type: "string", description: "The location, e.g. Melbourne, VIC" },
    unit: { type: "string", description: "The measurement unit", enum: ["celsius"] },
  },
  required: ["location"],
};

const start = { name: "", description: "", scope: null };

const noPage = {
  htmlScript: "",
  htmlUrl: "",
  htmlFormOnSuccessfulSubmitMessage: "",
  htmlFormOnFailedSubmitMessage: "",
};

/**
 * API functions have no flag that marks them, so this entry must not set one of the others to
 * true.
 */
const newFunctions: Record<NewFunctionId, FunctionValues> = {
  NEW_API_FUNCTION: {
    ...start,
    requestType: "GET",
    authorisationType: "NONE",
    url: "",
    model: "speed",
    headers: {},
    staticArgs: {},
    parameters: exampleParameters,
    paramsAsPath: false,
    isDatabaseScript: false,
  },
  NEW_DB_FUNCTION: { ...start, parameters: exampleParameters, isDatabaseScript: true, dbScript: "" },
  NEW_CODE_FUNCTION: { ...start, parameters: exampleParameters, isCodeTemplate: true },
  NEW_HTML_FUNCTION: { ...start, ...noPage, paramsAsPath: false, isHtmlFn: true, isHtmlRedirectFn: true },
  NEW_CHAT_FUNCTION: {
    ...start,
    ...noPage,
    paramsAsPath: false,
    isDatabaseScript: false,
    isChatFn: true,
    chatScript: "",
    chatAction: "suggestion",
  },
};

/**
 * Falls back to the API function when the id is absent or unknown. The entry is handed out itself
 * and not as a copy, so a caller must spread it into a new object before changing values, or later
 * new functions would start with those changes.
 */
export const newFunction = (id: string = "NEW_API_FUNCTION") =>
  newFunctions[id as NewFunctionId] ?? newFunctions.NEW_API_FUNCTION;
