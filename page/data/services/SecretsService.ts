import { askAsUser } from "./platformRest";

export interface SecretReply {
  status: "Success" | (string & {});
  /** What a record keeps in place of the secret. */
  name: string;
}

export const SecretsService = {
  storeSecret: ({
    workspaceid,
    id,
    passwordSecretValue,
  }: {
    workspaceid: string;
    id: string;
    passwordSecretValue?: string;
  }) =>
    askAsUser<SecretReply>(
      "POST",
      "/secrets/store",
      {},
      { passwordSecretName: `${workspaceid}/${id}`, passwordSecretValue },
    ),

  deleteSecret: ({ workspaceid, id }: { workspaceid: string; id: string }) =>
    askAsUser("DELETE", "/secrets/delete", { id, workspaceid }),
};
