import { describe, expect, it } from "vitest";
import { array, number, object, string } from "yup";
import { checkValues } from "./checkValues";
import { createForm } from "./createForm";
import { readNumber } from "./fields/readNumber";
import { parseJsonText } from "./json/parseJsonText";
import { renewValues } from "./renewValues";

it.each([
  { text: '{"a": [1, {"b": null}], "c": "\\u00e9\\n"}', wrongLine: undefined },
  { text: "", wrongLine: 1 },
  { text: '{\n"a": 1\n\n\n', wrongLine: 2 },
  { text: '{\n"a": 1,\n}', wrongLine: 3 },
  { text: "[1,\n2,\ntru]", wrongLine: 3 },
  { text: '{"a": "b"}\n\nx', wrongLine: 3 },
])("JSON $text stops making sense in line $wrongLine", ({ text, wrongLine }) => {
  const reading = parseJsonText(text);
  expect("wrongLine" in reading ? reading.wrongLine : undefined).toBe(wrongLine);
});

it.each([
  ["12", 12],
  ["-0.5", -0.5],
  [".5", 0.5],
  ["1.", 1],
  ["0,25", 0.25],
  ["0,125", 0.125],
  ["1,000", 1000],
  ["1 000 000", 1000000],
  ["12a", undefined],
  ["1e5", undefined],
  ["-", undefined],
])("%s is meant as %s", (text, number) => expect(readNumber(text)).toBe(number));

it("says in plain words what a value must be", async () => {
  const schema = object({
    parameters: object().label("Parameters"),
    hours: array().label("Hours"),
    limit: number().label("Limit"),
    note: string().label("Note"),
  });
  expect(await checkValues(schema, { parameters: 5, hours: {}, limit: "many", note: null })).toEqual({
    parameters: "Parameters must be a record in braces: { }",
    hours: "Hours must be a list in brackets: [ ]",
    limit: "Limit must be a number",
    note: "Note is a required field",
  });
});

describe("a record that changes behind a form", () => {
  const before: object = { name: "a", schedule: { hour: 5, days: [1] }, note: "old" };
  it.each([
    { what: "what nobody touched is renewed", current: before, after: { name: "b" }, renewed: { name: "b" } },
    {
      what: "what was entered stays, also deep inside",
      current: { ...before, schedule: { hour: 6, days: [1] } },
      after: { name: "b", schedule: { hour: 7, days: [2] }, note: "old" },
      renewed: { name: "b", schedule: { hour: 6, days: [2] }, note: "old" },
    },
    {
      what: "a list is one value",
      current: { ...before, schedule: { hour: 5, days: [1, 3] } },
      after: { ...before, schedule: { hour: 5, days: [2] } },
      renewed: { ...before, schedule: { hour: 5, days: [1, 3] } },
    },
    {
      what: "a member that is gone goes",
      current: { ...before, name: "mine" },
      after: { name: "a" },
      renewed: { name: "mine" },
    },
    {
      what: "null and an empty text are values inside a record",
      current: { ...before, schedule: { hour: null, days: [1], zone: "" } },
      after: { ...before, schedule: { hour: 5, days: [2] } },
      renewed: { ...before, schedule: { hour: null, days: [2], zone: "" } },
    },
  ])("$what", ({ current, after, renewed }) => expect(renewValues(before, after, current)).toEqual(renewed));
});

it.each([
  { what: "a text that was typed and deleted", entry: { note: "" }, dirty: false },
  { what: "a switch that was turned on and off", entry: { isActive: false }, dirty: false },
  { what: "an empty text in JSON", entry: { parameters: { limit: null, note: "" } }, dirty: true },
  { what: "a null that is gone from JSON", entry: { parameters: {} }, dirty: true },
])("$what makes a form changed: $dirty", ({ entry, dirty }) => {
  const { cell } = createForm({
    initialValues: { note: null, isActive: null, parameters: { limit: null } },
    onSubmit() {},
  });
  for (const [name, value] of Object.entries(entry)) cell().setFieldValue(name, value);
  expect(cell().dirty).toBe(dirty);
});
