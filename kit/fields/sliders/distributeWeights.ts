export type Weights = Readonly<Record<string, number>>;

const sum = (weights: Weights) => Object.values(weights).reduce((total, weight) => total + weight, 0);

/** Gives one weight a new value and takes the difference from the others, so that all still add up to 100. */
export function distributeWeights(weights: Weights, changed: string, value: number): Weights {
  const others = Object.keys(weights).filter((name) => name !== changed);
  const difference = value - (weights[changed] ?? 0);
  const sumOfOthers = sum(weights) - (weights[changed] ?? 0);

  const next: Record<string, number> = { ...weights, [changed]: value };
  for (const name of others) {
    const weight = weights[name] ?? 0;
    const share = weight > 0 && sumOfOthers > 0 ? weight / sumOfOthers : 0;
    next[name] = Math.max(0, weight - difference * share);
  }

  // If the sum still isn't 100, the rest is divided equally. This happens when the weights didn't add up before, or
  // when the others were all 0.
  const gap = 100 - sum(next);
  if (Math.abs(gap) > 0.01) {
    for (const name of others) next[name] = Math.max(0, (next[name] ?? 0) + gap / others.length);
  }
  return next;
}
