import { checkValues } from "@kit/forms/checkValues";
import { expect, it } from "vitest";
import { agentValidationSchema } from "./agentValidationSchema";

const valid = {
  label: "A",
  goals: "G",
  mode: "retriever",
  temperature: 1,
  maxTokens: 36000,
  topK: 1,
  docTopK: 1,
  maxHistory: 1,
};
const rules = (count: number) =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [`rule${index}`, "text"]));
const icon = "Must be a valid url (e.g. https://www.example.com/favicon.ico) with a .ico or .png extension";
const colour = "Must be a valid hex color";
const moderations = "Custom Moderations must be up to 20 items with key and value as strings";

it.each<[string, unknown, string | undefined]>([
  ["label", "", "The agent name is required"],
  ["label", "a".repeat(51), "Name must be at most 50 characters"],
  ["goals", null, "Goals is a required field"],
  ["temperature", 0, "Temperature must be greater than or equal to 0.001"],
  ["temperature", null, "Temperature is a required field"],
  ["maxTokens", 36001, "Max output tokens must be less than or equal to 36000"],
  ["subject", undefined, undefined],
  ["description", null, undefined],
  ["quickQuestions", "One?; Two?; Three?", undefined],
  ["quickQuestions", "One?; Two?; Three?;", "No more than 3 initial questions allowed"],
  ["color", "#1a2B3c", undefined],
  ["color", "", undefined],
  ["darkColor", "#ffff", colour],
  ["logoBackground", "1a2b3c", colour],
  ["icoUrl", "https://shop.brand.example/brand/logo.PNG", undefined],
  ["icoUrl", "http://shop.brand.example/brand/logo.png", icon],
  ["icoUrl", "https://brand.example/logo.svg", icon],
  ["icoUrl", "https://brand/logo.png", icon],
  ["icoUrl", "https://brand.example/logo.png?size=1", icon],
  ["customModerations", rules(20), undefined],
  ["customModerations", rules(21), moderations],
  ["customModerations", { rule: 1 }, moderations],
  ["allowedTopics", Array(10).fill({}), undefined],
  ["allowedTopics", Array(11).fill({}), "Assign Topics field must have less than or equal to 10 items"],
  ["bannedDomains", "a.example, b.example", undefined],
])("judges %s: %j", async (field, value, message) => {
  const errors = await checkValues(agentValidationSchema, { ...valid, [field]: value });
  expect(errors).toEqual(message ? { [field]: message } : {});
});
