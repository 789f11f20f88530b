/**
 * Whether the value is a React element or component. These refer to the whole page around them, which can't be written
 * as JSON.
 */
const isReadyContent = (value: object) => "$$typeof" in value;

/** The data of a list as a text, by which two lists can be compared. Functions and ready content are left out. */
export function contentOf(list: unknown): string | undefined {
  const holders: unknown[] = [];
  return JSON.stringify(list, function (this: unknown, _name, value) {
    if (typeof value === "bigint") return String(value);
    if (typeof value !== "object" || value === null) return value;
    while (holders.length > 0 && holders.at(-1) !== this) holders.pop();
    if (isReadyContent(value) || holders.includes(value)) return undefined;
    holders.push(value);
    return value;
  });
}
