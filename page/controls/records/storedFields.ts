/**
 * The fields that a form stores of its record. Every field that the form holds must be named, so that none can be
 * forgotten. Others may be added.
 */
export type StoredFields<R, Held extends keyof R> = Record<Held, unknown> & Partial<R>;

/** The two states that tell a person's own changes from those of colleagues. */
export interface Opened<R, Values> {
  /** The record as the platform holds it now. */
  held: R;
  /** The values with which the form was opened. */
  shown: Values;
}
