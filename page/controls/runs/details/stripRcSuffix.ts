/** A copy with "learningRate" in place of "learningRateRC", at every depth. */
export function stripRcSuffix(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(stripRcSuffix);
  if (typeof value !== "object" || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, inner]) => [key.replace(/RC$/, ""), stripRcSuffix(inner)]),
  );
}
