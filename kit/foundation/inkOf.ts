/**
 * A colour that somebody has chosen, for a text. On dark ground it takes a share of white: many a red, blue or violet
 * could not be read there.
 */
export const inkOf = (colour: string) => `color-mix(in srgb, ${colour} var(--colour_share), var(--white))`;
