/** The number that somebody means, with "0,25" and "1,000" as people write them. Undefined where it is none. */
export function readNumber(text: string): number | undefined {
  const compact = text.replaceAll(/\s/g, "");
  const hasThousands = /^[+-]?[1-9]\d{0,2}(,\d{3})+(\.\d*)?$/.test(compact);
  const plain = hasThousands ? compact.replaceAll(",", "") : compact.replace(",", ".");
  return /^[+-]?(\d+\.?\d*|\.\d+)$/.test(plain) ? Number(plain) : undefined;
}
