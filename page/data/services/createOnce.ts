import type { VersionedRecord } from "../model/notation";
import { checkBriefly } from "../untilSilent";
import type { ChangesOf, CreateInput } from "./recordOperations";

/** The fields of a new record whose id the page has chosen. */
export type NewRecord<R extends VersionedRecord> = CreateInput<R> & { id: string };

export interface RecordWriter<R extends VersionedRecord> {
  create(input: CreateInput<R>): Promise<R>;
  update(id: string, changes: ChangesOf<R>): Promise<R>;
}

/**
 * Creates a record whose id was chosen before the first attempt. If the answer to an earlier attempt was lost, the
 * record may already exist. It is then updated, so that there is never a second one.
 */
export async function createOnce<R extends VersionedRecord>(
  { create, update }: RecordWriter<R>,
  input: NewRecord<R>,
): Promise<R> {
  try {
    return await create(input);
  } catch (error) {
    return checkBriefly((goOn, signal) =>
      update(input.id, () => {
        // Once the failure was told, a late write could undo what the next attempt stores.
        signal.throwIfAborted();
        goOn();
        return input as unknown as Partial<R>;
      }),
    ).catch(() => Promise.reject(error));
  }
}
