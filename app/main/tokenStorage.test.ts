import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from "vitest";
import type { CredentialStore } from "./credentialStore";
import { lendCredentialStore, startKeyring } from "./testing/startKeyring";
import { createTokenStorage, type TokenStorage, tokenStorageKey } from "./tokenStorage";

const folder = mkdtempSync(join(tmpdir(), "velquora-keyring-"));
vi.spyOn(console, "log").mockImplementation(() => {});
const errors = vi.spyOn(console, "error").mockImplementation(() => {});

afterAll(() => {
  vi.restoreAllMocks();
  rmSync(folder, { recursive: true, force: true });
});

/** A value whose JSON text has exactly this length. */
const valueOfLength = (length: number) => ({ token: "t".repeat(length - '{"token":""}'.length) });

const read = (store: CredentialStore) => createTokenStorage(store).retrieveTokensSecurely(tokenStorageKey);

describe("with an open keyring", () => {
  let keyring: Awaited<ReturnType<typeof startKeyring>>;
  let storage: TokenStorage;
  beforeAll(async () => {
    keyring = await startKeyring(folder, "password");
  });
  beforeEach(async () => {
    storage = createTokenStorage(keyring);
    await storage.deleteTokensSecurely(tokenStorageKey);
  });
  afterAll(() => keyring.stop());

  const lengths = async () => {
    const accounts = ["user", "chunked", "chunk_0", "chunk_1", "chunk_2"];
    const secrets = await Promise.all(accounts.map((account) => keyring.read(tokenStorageKey, account)));
    return secrets.map((secret) => secret?.length);
  };

  it.each([
    { length: 2000, stored: [2000] },
    { length: 2001, stored: [undefined, 33, 2000, 1] },
    { length: 4500, stored: [undefined, 33, 2000, 2000, 500] },
  ])("keeps a text of $length characters in entries of $stored", async ({ length, stored }) => {
    await storage.storeTokensSecurely(tokenStorageKey, valueOfLength(length));
    expect(await lengths()).toEqual([...stored, ...Array(5 - stored.length)]);
    expect(await read(keyring)).toEqual(valueOfLength(length));
  });

  it("replaces a sliced value by a short one", async () => {
    await storage.storeTokensSecurely(tokenStorageKey, valueOfLength(4500));
    await storage.storeTokensSecurely(tokenStorageKey, { token: "short" });
    expect(await lengths()).toEqual([17, ...Array(4)]);
    expect(await read(keyring)).toEqual({ token: "short" });
  });

  it("gives characters back whole that lie on the border of two slices", async () => {
    const value = { names: "😀é".repeat(1500) };
    await storage.storeTokensSecurely(tokenStorageKey, value);
    expect(await read(keyring)).toEqual(value);
  });

  it("never reads a mixture while a value is rewritten", async () => {
    await storage.storeTokensSecurely(tokenStorageKey, valueOfLength(4500));
    const answers = [
      storage.retrieveTokensSecurely(tokenStorageKey),
      storage.storeTokensSecurely(tokenStorageKey, valueOfLength(6500)),
      storage.retrieveTokensSecurely(tokenStorageKey),
      storage.deleteTokensSecurely(tokenStorageKey),
      storage.retrieveTokensSecurely(tokenStorageKey),
    ];
    expect(await Promise.all(answers)).toEqual([valueOfLength(4500), undefined, valueOfLength(6500), undefined, null]);
  });

  it("goes on when the keyring was started again meanwhile", async () => {
    await storage.storeTokensSecurely(tokenStorageKey, valueOfLength(4500));
    keyring.restart();
    expect(await read(keyring)).toEqual(valueOfLength(4500));
  });

  it("reads a damaged session as none, and says in the log only what is wrong", async () => {
    await storage.storeTokensSecurely(tokenStorageKey, valueOfLength(4500));
    await keyring.remove(tokenStorageKey, "chunk_1");
    expect(await read(keyring)).toBeNull();
    expect(errors).toHaveBeenLastCalledWith("Error retrieving tokens securely:", "Missing token chunk 1");

    await keyring.write(tokenStorageKey, "chunked", JSON.stringify({ isChunked: false }));
    await keyring.write(tokenStorageKey, "user", "secret text");
    expect(await read(keyring)).toBeNull();
    expect(errors).toHaveBeenLastCalledWith("Error retrieving tokens securely:", "Damaged entry");
  });

  it("deletes a session without the secret of the one-time codes", async () => {
    await keyring.write(tokenStorageKey, "mfaSecret", "ABC");
    await storage.storeTokensSecurely(tokenStorageKey, valueOfLength(4500));
    await storage.deleteTokensSecurely(tokenStorageKey);
    expect(await lengths()).toEqual(Array(5));
    expect(await keyring.read(tokenStorageKey, "mfaSecret")).toBe("ABC");
  });
});

it.each([
  { state: "locked", start: () => startKeyring(folder) },
  { state: "missing", start: async () => lendCredentialStore({ PATH: process.env.PATH }) },
])("says so when the credential store is $state, and finds no session", async ({ start }) => {
  const store = await start();
  const writing = createTokenStorage(store).storeTokensSecurely(tokenStorageKey, { token: "t" });
  await expect(writing).rejects.toThrow("credential store is missing, locked or refuses");
  expect(await read(store)).toBeNull();
  store.stop();
});
