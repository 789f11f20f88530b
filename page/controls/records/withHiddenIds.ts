interface Choice {
  /** The ids that the form holds. */
  chosen: readonly string[];
  /** The ids that the record held when the form was opened. */
  stored: readonly (string | null)[] | null | undefined;
  /** The records that the form could offer. */
  offered: readonly { id: string }[];
  /** Nothing is missing in them: an id without a record is that of a deleted one, and goes. */
  isOfferComplete: boolean;
}

/**
 * The ids to store after a choice from a list that may lack records: those that the user may not see, or that could not
 * be read. What the form could not show, it must not remove. What was there before keeps its place.
 */
export function withHiddenIds({ chosen, stored, offered, isOfferComplete }: Choice): string[] {
  const offeredIds = new Set(offered.map(({ id }) => id));
  const chosenIds = new Set(chosen);
  const isKept = (id: string) => chosenIds.has(id) || (!isOfferComplete && !offeredIds.has(id));
  return [...new Set([...(stored ?? []).filter((id): id is string => !!id && isKept(id)), ...chosen])];
}
