const { compare } = new Intl.Collator(undefined, { numeric: true });

/** Orders names as people do: by their language, and "2" before "10". For `sort`. */
export const compareNames = (a: string | null | undefined, b: string | null | undefined) => compare(a ?? "", b ?? "");

const partsOf = (text: string) => text.match(/\d+|\D+/g) ?? [];

/** Orders labels by their characters, so that capitals come first, but numbers by their value. For `sort`. */
export function compareLabels(a: string, b: string) {
  const [parts, others] = [partsOf(a), partsOf(b)];
  const position = parts.findIndex((part, index) => part !== others[index]);
  const [part, other] = [parts[position], others[position]];
  if (part === undefined || other === undefined) return parts.length - others.length;
  return Number(part) - Number(other) || (part < other ? -1 : 1);
}
