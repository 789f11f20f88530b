/** A hex or rgb colour with another opacity. What can't be read as one comes back as it is. */
export function colorWithAlpha<Colour extends string | undefined>(colour: Colour, alpha?: number): Colour | string {
  const parts = colour && (hexParts(colour) ?? rgbParts(colour));
  if (!parts) return colour;
  return alpha === undefined ? `rgb(${parts.join(", ")})` : `rgba(${[...parts, alpha].join(", ")})`;
}

function hexParts(colour: string): number[] | undefined {
  const digits = /^#([\da-f]{3}|[\da-f]{6})$/i.exec(colour)?.[1];
  const pairs = digits?.length === 3 ? [...digits].map((digit) => digit + digit) : digits?.match(/../g);
  return pairs?.map((pair) => Number.parseInt(pair, 16));
}

function rgbParts(colour: string): number[] | undefined {
  const numbers = /^rgba?\(/i.test(colour) ? colour.match(/[\d.]+/g)?.slice(0, 3) : undefined;
  return numbers?.length === 3 ? numbers.map(Number) : undefined;
}
