import type { CredentialStore } from "../credentialStore";

/** A credential store in memory, for tests that don't depend on the system's real one. */
export function memoryCredentialStore(): CredentialStore {
  const secrets = new Map<string, string>();
  return {
    read: async (service, account) => secrets.get(`${service}/${account}`) ?? null,
    write: async (service, account, secret) => void secrets.set(`${service}/${account}`, secret),
    remove: async (service, account) => void secrets.delete(`${service}/${account}`),
  };
}
