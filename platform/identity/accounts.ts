import { randomInt, randomUUID } from "node:crypto";
import type { KeyValueStore } from "../keyValueStore";
import { type SeededPerson, seededPassword, seededPeople } from "../seed/people";
import { makeAuthenticatorSecret } from "./authenticator";
import { makeVerifier, type PasswordVerifier } from "./passwordProof";
import { ServiceError } from "./ServiceError";

export interface Account {
  sub: string;
  email: string;
  name?: string;
  /** The attributes from the sign-up, such as "custom:referralCode". */
  attributes: Record<string, string>;
  password: PasswordVerifier;
  isConfirmed: boolean;
  /** What the sign-in requires after the password. "unknown" is a challenge for which the page has no view. */
  challenge?: "newPassword" | "authenticator" | "unknown";
  authenticatorSecret?: string;
  /** The secret of a new authenticator, until its first code has confirmed it. */
  newAuthenticatorSecret?: string;
  codes: Partial<Record<CodePurpose, { code: string; expiresAtMs: number }>>;
}

/** The purpose of a code that was sent by e-mail. */
export type CodePurpose = "confirmation" | "passwordReset";

const codeLifetimeMs = 60 * 60 * 1000;

export type Accounts = ReturnType<typeof createAccounts>;

export function createAccounts(store: KeyValueStore<Account>, poolName: string) {
  const nameInPool = (sub: string) => poolName + sub;
  const verifierOf = (sub: string, password: string) => makeVerifier(nameInPool(sub), password);

  for (const person of seededPeople) {
    if (!store.get(person.sub)) void store.set(person.sub, seededAccount(person, verifierOf));
  }

  const find = (name: string) =>
    store.get(name) ?? [...store.values()].find(({ email }) => email.toLowerCase() === name.toLowerCase());

  async function change(sub: string, changes: Partial<Account>) {
    const account = store.get(sub);
    if (!account) throw new ServiceError("UserNotFoundException", "User does not exist.");
    const changed = { ...account, ...changes };
    await store.set(sub, changed);
    return changed;
  }

  return {
    nameInPool,
    all: () => [...store.values()],
    /** Finds an account by its subject, or by its e-mail address in any letter case. */
    find,
    change,

    async register(email: string, password: string, attributes: Record<string, string>) {
      checkPassword(password);
      if (find(email)) throw new ServiceError("UsernameExistsException", "User already exists");
      const sub = randomUUID();
      const account = { sub, email, attributes, password: verifierOf(sub, password), isConfirmed: false, codes: {} };
      await store.set(sub, account);
      return account;
    },

    async setPassword({ sub }: Account, password: string, changes: Partial<Account> = {}) {
      checkPassword(password);
      return change(sub, { ...changes, password: verifierOf(sub, password) });
    },

    async makeCode({ sub, codes }: Account, purpose: CodePurpose) {
      const code = String(randomInt(1_000_000)).padStart(6, "0");
      await change(sub, { codes: { ...codes, [purpose]: { code, expiresAtMs: Date.now() + codeLifetimeMs } } });
      return code;
    },
  };
}

/** Throws unless this is the newest code that was sent for this purpose. */
export function checkCode(account: Account, purpose: CodePurpose, code: string) {
  const sent = account.codes[purpose];
  if (sent?.code !== code) {
    throw new ServiceError("CodeMismatchException", "Invalid verification code provided, please try again.");
  }
  if (sent.expiresAtMs < Date.now()) {
    throw new ServiceError("ExpiredCodeException", "Invalid code provided, please request a code again.");
  }
}

/** Stricter than the page's own rule, so that people can see what the page does when the service refuses a password. */
function checkPassword(password: string) {
  const fault =
    (password.length < 8 && "Password not long enough") ||
    (!/\d/.test(password) && "Password must have numeric characters");
  if (fault) throw new ServiceError("InvalidPasswordException", `Password did not conform with policy: ${fault}`);
}

function seededAccount(
  { sub, email, name, challenge }: SeededPerson,
  verifierOf: (sub: string, password: string) => PasswordVerifier,
): Account {
  const isConfirmed = challenge !== "unconfirmed";
  return {
    sub,
    email,
    name,
    attributes: {},
    password: verifierOf(sub, seededPassword),
    isConfirmed,
    ...(challenge !== "unconfirmed" && { challenge }),
    ...(challenge === "authenticator" && { authenticatorSecret: makeAuthenticatorSecret() }),
    codes: {},
  };
}
