import type { GraphQLResponse } from "../GraphQLClient";
import type { VersionedRecord } from "../model/notation";
import { type ChangesOf, type CreateInput, onlyResult } from "./recordOperations";
import { SecretsService } from "./SecretsService";

type Answer<Value> = Promise<GraphQLResponse<Record<string, Value>>>;

interface SecretHolder extends VersionedRecord {
  workspaceID: string;
  name?: string | null;
}

/** The operations of the record's type: the same object each time. */
interface RecordService<R extends SecretHolder> {
  get(id: string): Answer<R | null>;
  create(input: CreateInput<R>): Answer<R>;
  update(id: string, changes: ChangesOf<R>): Answer<R>;
}

interface NewRecordWithSecret<R extends SecretHolder> {
  service: RecordService<R>;
  /** The record without its secret. */
  fields: CreateInput<R>;
  /** Also stored when it is empty: some types may go without one. */
  secret?: string;
  /** Where the record keeps the name under which the secret is kept. */
  referenceField: keyof R;
}

interface BegunRecord {
  service: unknown;
  workspaceID: string;
  name: unknown;
  id: string;
}

/** New records that still lack their secret. */
let begun: readonly BegunRecord[] = [];

/** A creation of the same name goes on with such a record, so it stands in no new one's way. */
export const isWithoutSecret = (id: string) => begun.some((record) => record.id === id);

/**
 * Creates a record whose credential is kept by the secrets service. When that fails half-way, the next try for the same
 * name completes the record that is there, also from another form.
 */
export async function createWithSecret<R extends SecretHolder>(record: NewRecordWithSecret<R>): Promise<R> {
  const { service, fields, secret, referenceField } = record;
  const { workspaceID, name } = fields as SecretHolder;
  const earlier = begun.find(
    (other) => other.service === service && other.workspaceID === workspaceID && other.name === name,
  );
  // The answer to the creation may have been lost, or the record deleted since.
  const held = earlier && onlyResult(await service.get(earlier.id));
  const isThere = !!held && !held._deleted;
  const id = isThere ? held.id : crypto.randomUUID();
  begun = [...begun.filter((other) => other !== earlier), { service, workspaceID, name, id }];

  if (!isThere) await service.create({ ...fields, id });
  const { data } = await SecretsService.storeSecret({ workspaceid: workspaceID, id, passwordSecretValue: secret });
  if (data?.status !== "Success") throw new Error("Secret could not be created");
  const changes = { ...(isThere && fields), [referenceField]: data.name } as Partial<R>;
  const completed = onlyResult(await service.update(id, changes));
  begun = begun.filter((other) => other.id !== id);
  return completed;
}
