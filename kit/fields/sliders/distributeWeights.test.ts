import { expect, it } from "vitest";
import { distributeWeights, type Weights } from "./distributeWeights";

const thirds = { correctness: 33.33, reasoning: 33.33, context_usage: 33.34 };
it.each<{ from: Weights; moved: string; to: number; gives: number[] }>([
  { from: thirds, moved: "reasoning", to: 50, gives: [24.99625, 50, 25.00375] },
  { from: thirds, moved: "context_usage", to: 0, gives: [50, 50, 0] },
  { from: { a: 50, b: 50, c: 0 }, moved: "a", to: 100, gives: [100, 0, 0] },
  { from: { a: 100, b: 0, c: 0 }, moved: "a", to: 40, gives: [40, 30, 30] },
  { from: { a: 100, b: 0, c: 0 }, moved: "a", to: 100, gives: [100, 0, 0] },
  { from: { a: 10, b: 10 }, moved: "a", to: 20, gives: [20, 80] },
  { from: { a: 10 }, moved: "a", to: 20, gives: [20] },
])("$from with $moved at $to", ({ from, moved, to, gives }) => {
  const weights = Object.values(distributeWeights(from, moved, to));
  expect(weights).toHaveLength(gives.length);
  weights.forEach((weight, index) => {
    expect(weight).toBeCloseTo(gives[index] as number, 4);
  });
});
