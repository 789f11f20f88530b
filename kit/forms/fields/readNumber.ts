/** Reads a number as people write it, such as "0,25" or "1,000". Undefined when the text is no number. */
export function readNumber(text: string): number | undefined {
  const compact = text.replaceAll(/\s/g, "");
  const hasThousands = /^[+-]?[1-9]\d{0,2}(,\d{3})+(\.\d*)?$/.test(compact);
  const plain = hasThousands ? compact.replaceAll(",", "") : compact.replace(",", ".");
  return /^[+-]?(\d+\.?\d*|\.\d+)$/.test(plain) ? Number(plain) : undefined;
}
