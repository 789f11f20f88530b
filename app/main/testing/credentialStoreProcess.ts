import { type CredentialStore, systemCredentialStore } from "../credentialStore";

type Call = [id: number, method: keyof CredentialStore, service: string, account: string, secret: string];

/** Gives the process that started this one access to the credential store of this process's environment. */
process.on("message", async ([id, method, ...values]: Call) => {
  try {
    process.send?.({ id, value: await systemCredentialStore[method](...values) });
  } catch (error) {
    process.send?.({ id, problem: (error as Error).message });
  }
});
