import type { VersionedRecord } from "../model/notation";
import type { ChangesOf, CreateInput } from "./recordOperations";

/** The fields of a record under an id that was chosen for it. */
export type NewRecord<R extends VersionedRecord> = CreateInput<R> & { id: string };

export interface RecordWriter<R extends VersionedRecord> {
  create(input: CreateInput<R>): Promise<R>;
  update(id: string, changes: ChangesOf<R>): Promise<R>;
}

/**
 * Creates a record under an id that was chosen before the first try. When the platform's answer is lost, the record may
 * be there all the same: then it gets the newest words, and no second one is made.
 */
export async function createOnce<R extends VersionedRecord>(
  { create, update }: RecordWriter<R>,
  input: NewRecord<R>,
): Promise<R> {
  try {
    return await create(input);
  } catch (error) {
    return update(input.id, () => input as unknown as Partial<R>).catch(() => Promise.reject(error));
  }
}
