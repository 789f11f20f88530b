import { expect, it } from "vitest";
import { normaliseRequestUsage, normaliseTrainingUsage, stringToHexColor } from "./usage";

it("adds up what each agent of the workspace has used on a day", () => {
  const usage = normaliseRequestUsage(
    {
      "2026-12-04": { chatter: [{ agentID: "B", sentences: 2 }] },
      "2026-12-03": {
        chatter: [{ agentID: "A", sentences: 0, artifactsNumber: 3 }, { sentences: 9 }],
        planner: [
          { agentID: "A", sentences: 5, artifactsNumber: 70 },
          { agentID: "deleted", sentences: 9 },
        ],
        total: 17 as never,
      },
    },
    [{ id: "A" }, { id: "B" }, { id: "idle" }],
  );
  expect(usage).toEqual({
    labels: ["03", "04"],
    datasets: [
      { label: "A", data: [8, 0] },
      { label: "B", data: [0, 2] },
      { label: "idle", data: [0, 0] },
    ],
  });
});

it("keeps the last training of a model on a day, and names a model that is no longer offered by its id", () => {
  const usage = normaliseTrainingUsage({
    "2026-12-05T09:00:00Z": { "retired/model": { duration: 7 }, "Qwen/Qwen2.5-14B-Instruct": {} },
    "2026-12-03T08:00:00Z": { "Qwen/Qwen2.5-14B-Instruct": { duration: 60 } },
    "2026-12-03T15:00:00Z": { "Qwen/Qwen2.5-14B-Instruct": { duration: 20 } },
  });
  expect(usage).toEqual({
    labels: ["03/12", "05/12"],
    datasets: [
      { label: "Qwen 2.5 14B Instruct", data: [20, 0] },
      { label: "retired/model", data: [0, 7] },
    ],
  });
});

it.each([
  ["", "#000000"],
  ["abc", "#627801"],
  // So long that the 32-bit hash overflows.
  ["5eed0006-0000-4000-8000-9e3779b97f4b", "#dfb75b"],
])("gives %j the colour %s on every machine", (text, colour) => {
  expect(stringToHexColor(text)).toBe(colour);
});
