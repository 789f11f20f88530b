/** Up to 8 digits and small letters that stand for a number. Row ids are too large for a number's own `toString`. */
export const createUniqueCode = (number: number) =>
  number >= 1 ? BigInt(Math.floor(number)).toString(36).slice(-8) : "";
