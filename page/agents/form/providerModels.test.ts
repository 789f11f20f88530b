import { _baseModels, _functionCallingModels } from "@page/controls/models/ModelCatalog";
import type { Hosting } from "@page/data/model/agents";
import { expect, it } from "vitest";
import { buildModelOptions, buildProviderOptions, routingTargets } from "./providerModels";

const hosting = (name: string, type: Hosting["type"], modelName?: string) => ({ name, type, modelName }) as Hosting;
const hostings = [
  hosting("Fast", "groq"),
  hosting("Ours", "ollama"),
  hosting("Azure B", "azure_openai"),
  hosting("Azure A", "azure_openai", "gpt-5"),
  hosting("Shared", "together", "our/model"),
  hosting("Open", "openai"),
];
const tuned = { id: "tuned", name: "tuned" };
const sources = { hostings, fineTunedModels: [tuned] };
const idsOf = (options: readonly { id: string }[]) => options.map(({ id }) => id);

it("offers the platform first, then the providers by type", () => {
  const answering = ["vq", "Shared", "Fast", "Open", "Azure B", "Azure A"];
  expect(idsOf(buildProviderOptions("answering", hostings, false))).toEqual(answering);
  expect(idsOf(buildProviderOptions("answering", hostings, true))).toEqual(answering.toSpliced(3, 0, "Ours"));
  expect(idsOf(buildProviderOptions("functionCalling", hostings, true))).toEqual([
    "vq",
    "Shared",
    "Azure B",
    "Azure A",
    "Fast",
  ]);
});

it.each([
  ["vq", "answering", [..._baseModels, tuned]],
  ["a deleted provider", "answering", [..._baseModels, tuned]],
  [null, "functionCalling", [..._functionCallingModels, tuned]],
  ["Open", "functionCalling", [..._functionCallingModels, tuned]],
  ["Azure A", "answering", [{ id: "gpt-5" }]],
  ["Azure B", "answering", []],
] as const)("gives the models of %s for %s", (provider, role, expected) => {
  expect(idsOf(buildModelOptions(provider, role, sources))).toEqual(idsOf(expected));
});

it("keeps the platform's own models from other providers, and a router from itself", () => {
  const shared = idsOf(buildModelOptions("Shared", "answering", sources));
  expect(shared).not.toContain("drevant");
  expect(shared.at(-1)).toBe("our/model");
  expect(idsOf(routingTargets(sources))).not.toContain("dynamic");
});
