/**
 * Adds a query to an address: in the given order, without the keys that have no value. Lists and records go as JSON
 * text.
 */
export function withQuery(address: string, query: Record<string, unknown>) {
  const pairs = Object.entries(query)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(
      ([key, value]) =>
        `${key}=${encodeURIComponent(typeof value === "object" ? JSON.stringify(value) : String(value))}`,
    );
  return pairs.length ? `${address}${address.includes("?") ? "&" : "?"}${pairs.join("&")}` : address;
}
