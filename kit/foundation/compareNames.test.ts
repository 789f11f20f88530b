import { expect, it } from "vitest";
import { compareLabels } from "./compareNames";

it("orders labels by their characters, with numbers as people count", () => {
  const ordered = ["", "2", "10", "Agent", "Agent 2", "Agent 2b", "Agent 10", "Agent 10 (1)", "Zeta", "alpha"];
  expect(ordered.toReversed().toSorted(compareLabels)).toEqual(ordered);
});
