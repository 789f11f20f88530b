/**
 * A short code of up to 8 digits and small letters for a number. `toString` alone would lose the last digits of row
 * ids.
 */
export const createUniqueCode = (number: number) =>
  number >= 1 ? BigInt(Math.floor(number)).toString(36).slice(-8) : "";
