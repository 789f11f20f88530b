/** The label of somebody or something without a name. */
export const notApplicable = "Not Applicable";

/**
 * Determines the colour of a label, which must be the same on all screens and in all clients. Only the shift works on
 * 32 bits; the sum is not reduced between the steps. A usual 32-bit hash would therefore give other colours for labels
 * of a dozen letters.
 */
export function labelHash(label: string): number {
  let hash = 0;
  for (let index = 0; index < label.length; index++) hash = label.charCodeAt(index) + ((hash << 5) - hash);
  return hash;
}

/** The colour of a label as CSS text; of two equal labels it is the same. */
export function stringToHslColor(label: string, saturation: number): string {
  if (label === notApplicable) return "grey";
  const hue = labelHash(label) % 360;
  const isGlaring = (hue > 200 && hue < 280) || (hue > 40 && hue < 80);
  return `hsl(${hue}, ${saturation}%, ${isGlaring ? 50 : 70}%)`;
}
