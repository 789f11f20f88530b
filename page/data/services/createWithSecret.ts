import { SecretsService } from "./SecretsService";

interface NewRecordWithSecret<R> {
  workspaceID: string;
  /** Also stored when it is empty: some types may go without one. */
  secret?: string;
  create(): Promise<R>;
  /** Writes the name under which the secret is kept into the record. */
  writeReference(id: string, reference: string): Promise<R>;
}

/** Creates a record whose credential is kept by the secrets service. When that fails, the record stays without it. */
export async function createWithSecret<R extends { id: string }>(record: NewRecordWithSecret<R>): Promise<R> {
  const { id } = await record.create();
  const { data } = await SecretsService.storeSecret({
    workspaceid: record.workspaceID,
    id,
    passwordSecretValue: record.secret,
  });
  if (data?.status !== "Success") throw new Error("Secret could not be created");
  return record.writeReference(id, data.name);
}
