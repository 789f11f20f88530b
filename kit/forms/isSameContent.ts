const isPlain = (value: object) => {
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null || Array.isArray(value);
};

/** Whether two values say the same. A member without a value is none; a file or another object is only like itself. */
export function isSameContent(one: unknown, other: unknown, isSameValue = Object.is): boolean {
  if (isSameValue(one, other)) return true;
  if (typeof one !== "object" || typeof other !== "object" || one === null || other === null) return false;
  if (one instanceof Date && other instanceof Date) return one.getTime() === other.getTime();
  if (!isPlain(one) || !isPlain(other) || Array.isArray(one) !== Array.isArray(other)) return false;
  if (Array.isArray(one) && one.length !== (other as unknown[]).length) return false;
  const names = new Set([...Object.keys(one), ...Object.keys(other)]);
  return [...names].every((name) => isSameContent(one[name as keyof object], other[name as keyof object], isSameValue));
}

/** A field shows nothing for null, and any line end as its own. */
const asShown = (value: unknown) => (typeof value === "string" ? value.replaceAll("\r\n", "\n") : (value ?? ""));

/** The same for what people see: a letter that was typed and deleted has changed nothing. */
export const isSameEntry = (one: unknown, other: unknown) =>
  isSameContent(one, other, (value, held) => Object.is(asShown(value), asShown(held)));
