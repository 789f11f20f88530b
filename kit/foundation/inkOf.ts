/**
 * The text colour for a colour that somebody has chosen. On a dark background it is mixed with white, because many
 * reds, blues and violets could not be read there.
 */
export const inkOf = (colour: string) => `color-mix(in srgb, ${colour} var(--colour_share), var(--white))`;
