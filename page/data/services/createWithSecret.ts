import type { VersionedRecord } from "../model/notation";
import { createOnce, type NewRecord, type RecordWriter } from "./createOnce";
import { SecretsService } from "./SecretsService";

interface SecretHolder extends VersionedRecord {
  workspaceID: string;
  name?: string | null;
}

/**
 * The operations of the record's type. Callers must always pass the same object, because unfinished records are found
 * by it.
 */
interface SecretHolderService<R extends SecretHolder> extends RecordWriter<R> {
  get(id: string): Promise<R | null>;
}

interface NewRecordWithSecret<R extends SecretHolder> {
  service: SecretHolderService<R>;
  /** The record without its secret. */
  fields: NewRecord<R>;
  /** Also stored when it is empty: some types may go without one. */
  secret?: string;
  /** The record's field for the name under which the secrets service keeps the secret. */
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

/**
 * Whether a new record still lacks its secret. Its name is not taken: creating another record of this name completes
 * this one.
 */
export const isWithoutSecret = (id: string) => begun.some((record) => record.id === id);

/**
 * Creates a record whose credential is kept by the secrets service. If storing the credential fails, the record already
 * exists. The next attempt completes it, also when another form creates a record of the same name.
 */
export async function createWithSecret<R extends SecretHolder>(record: NewRecordWithSecret<R>): Promise<R> {
  const { service, fields, secret, referenceField } = record;
  const { workspaceID, name } = fields as SecretHolder;
  const isOfThatName = (other: BegunRecord) =>
    other.service === service && other.workspaceID === workspaceID && other.name === name;
  const earlier = begun.find((other) => other.id === fields.id) ?? begun.find(isOfThatName);
  const held = earlier && (await service.get(earlier.id));
  const id = held?._deleted ? crypto.randomUUID() : (earlier?.id ?? fields.id);
  begun = [...begun.filter((other) => other !== earlier), { service, workspaceID, name, id }];

  const isThere = id === held?.id;
  if (!isThere) await createOnce(service, { ...fields, id });
  const { data } = await SecretsService.storeSecret({ workspaceid: workspaceID, id, passwordSecretValue: secret });
  if (data?.status !== "Success") throw new Error("Secret could not be created");
  const changes = { ...(isThere && fields), id, [referenceField]: data.name } as Partial<R>;
  const completed = await service.update(id, changes);
  begun = begun.filter((other) => other.id !== id);
  return completed;
}
