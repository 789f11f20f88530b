/*
 * Checks which messages the form rules give for each kind of function. The helpers start from the
 * values of a new function, fill in what is needed, add the values of the case and validate the
 * result with the schema that functionKind picks. The tests thus also cover the way from a menu id
 * through the flags to the schema. The last test calls parametersProblems directly, for the
 * positions of the problems.
 */
import { checkValues } from "@kit/forms/checkValues";
import { expect, it } from "vitest";
import { parametersProblems } from "./FunctionParametersSchema";
import type { FunctionValues } from "./FunctionValues";
import { functionKind, type NewFunctionId, newFunction } from "./functionKinds";
import { functionSchemas } from "./functionSchemas";

/**
 * A new function has an empty name and description, which would add errors of their own to each
 * case.
 */
const named = { name: "find_order", description: "Finds an order" };
const errorsOf = (id: NewFunctionId, values: FunctionValues) => {
  // Later spreads win, so a case can replace the name or description given by named.
  const fn = { ...newFunction(id), ...named, ...values };
  return checkValues(functionSchemas[functionKind(fn)], fn);
};
/**
 * The url of a new API function is empty and would fail, so a valid one is put in unless the case
 * brings its own.
 */
const api = (values: FunctionValues) => errorsOf("NEW_API_FUNCTION", { url: "https://api.example", ...values });

const wrongCharacter = "Only alphanumeric characters and underscores are allowed without spaces.";
const wrongAddress = "Must be a valid URL with optional {{variables}} for dynamic injection of path params";

// An empty object means that no field has an error. The names of 64 and 65 characters lie on both
// sides of the limit. "{{host}}/state" fails because it becomes "placeholder/state", which has no
// scheme.
it.each([
  ["64 characters", { name: "a".repeat(64) }, {}],
  ["65 characters", { name: "a".repeat(65) }, { name: "Too long, maximum of 64 characters are allowed." }],
  ["a blank in the name", { name: "find order" }, { name: wrongCharacter }],
  ["a placeholder in the path", { url: "https://api.example/{{order}}/state" }, {}],
  ["a placeholder for the host", { url: "{{host}}/state" }, { url: wrongAddress }],
  ["no scheme", { url: "api.example/state" }, { url: wrongAddress }],
  ["a long description", { description: "a".repeat(512) }, {}],
])("checks an API function with %s", async (_, values, errors) => expect(await api(values)).toEqual(errors));

const location = { type: "string", description: "Where" };

// The third column holds the errors expected below parameters, and undefined stands for none. In
// the last case both "unit" and "day" are unknown, but the form reports just the first.
it.each([
  ["no arguments", { type: "object", properties: {} }, undefined],
  ["a list", { type: "array", properties: {} }, { type: 'Type must be "object"' }],
  ["no type", { properties: {} }, { type: "Type is required" }],
  [
    "an argument without a description",
    { type: "object", properties: { location: { type: "string" } }, required: ["location"] },
    { properties: { location: { description: 'Property "location" must have a description field' } } },
  ],
  [
    "a text for an argument",
    { type: "object", properties: { location: "Melbourne" } },
    { properties: { location: 'Property "location" must be an object' } },
  ],
  [
    "an unknown required argument",
    { type: "object", properties: { location }, required: ["location", "unit", "day"] },
    { required: 'Required field "unit" must be defined in properties' },
  ],
])("checks parameters with %s", async (_, parameters, errors) =>
  expect(await api({ parameters })).toEqual(errors ? { parameters: errors } : {}),
);

it("asks each kind for its own", async () => {
  // One character over the 255 that this kind allows; an API function would accept it, as its
  // limit is 512.
  const tooLong = { description: "a".repeat(256) };
  expect(Object.keys(await errorsOf("NEW_DB_FUNCTION", tooLong))).toEqual(["description", "dbScript"]);
  // The example parameters of a new function pass, so the missing hook is the one error left.
  expect(await errorsOf("NEW_CODE_FUNCTION", {})).toEqual({
    codeExecutionEnvironmentID: "Please select an execution hook",
  });
  // The message says "URL" and not "htmlUrl" because the rule carries a label.
  expect(await errorsOf("NEW_HTML_FUNCTION", {})).toEqual({ htmlUrl: "URL is a required field" });
  expect(await errorsOf("NEW_CHAT_FUNCTION", {})).toEqual({ chatScript: "Script is a required field" });
});

// Unlike the form check, this lists the problem of an argument and that of the required list
// together. The path ends at the argument, since the description that is missing has no line to
// mark.
it("marks the line of the argument that is described badly", () => {
  const parameters = { type: "object", properties: { location, unit: { type: "string" } }, required: ["day"] };
  expect(parametersProblems(parameters)).toEqual([
    { path: ["properties", "unit"], message: 'Property "unit" must have a description field', severity: "error" },
    { path: ["required"], message: 'Required field "day" must be defined in properties', severity: "error" },
  ]);
});
