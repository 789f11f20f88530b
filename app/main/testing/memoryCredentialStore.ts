import type { CredentialStore } from "../credentialStore";

/** For rules that don't depend on how the system keeps secrets. */
export function memoryCredentialStore(): CredentialStore {
  const secrets = new Map<string, string>();
  return {
    read: async (service, account) => secrets.get(`${service}/${account}`) ?? null,
    write: async (service, account, secret) => void secrets.set(`${service}/${account}`, secret),
    remove: async (service, account) => void secrets.delete(`${service}/${account}`),
  };
}
