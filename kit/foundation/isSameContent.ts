const isPlain = (value: object) => {
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null || Array.isArray(value);
};

type Comparison = (one: unknown, other: unknown) => boolean;

/**
 * Whether two values have the same content. A member without a value counts as missing. Files and other objects are
 * only equal to themselves.
 */
export function isSameContent(one: unknown, other: unknown, isSameMember: Comparison = isSameContent): boolean {
  if (Object.is(one, other)) return true;
  if (typeof one !== "object" || typeof other !== "object" || one === null || other === null) return false;
  if (one instanceof Date && other instanceof Date) return one.getTime() === other.getTime();
  if (!isPlain(one) || !isPlain(other) || Array.isArray(one) !== Array.isArray(other)) return false;
  if (Array.isArray(one) && one.length !== (other as unknown[]).length) return false;
  const names = new Set([...Object.keys(one), ...Object.keys(other)]);
  return [...names].every((name) => isSameMember(one[name as keyof object], other[name as keyof object]));
}
