/*
 * Stands in for e-mail: sendCode makes a code for an account and stores it in a letter, and the
 * two routes show the stored letters as a page or as JSON. Both routes also list the current
 * authenticator codes, which are computed for each request and not stored.
 */
import { randomUUID } from "node:crypto";
import type { Routes } from "../http";
import type { KeyValueStore } from "../keyValueStore";
import type { Account, Accounts, CodePurpose } from "./accounts";
import { authenticatorCode } from "./authenticator";
import { mailboxPage } from "./pages";

export interface Letter {
  id: string;
  to: string;
  subject: string;
  code: string;
  /** The link to the page that asks for the code. */
  link?: string;
  sentAt: string;
}

/**
 * The record type demands a subject for each purpose, so a new purpose does not compile without
 * one.
 */
const subjects: Record<CodePurpose, string> = {
  confirmation: "Confirm your address",
  passwordReset: "Choose a new password",
};

interface MailboxOptions {
  letters: KeyValueStore<Letter>;
  accounts: Accounts;
  /**
   * Must end with a slash, because the path of the confirmation link is appended directly.
   */
  pageAddress: string;
  confirmationLinkKey: string;
}

export type Mailbox = ReturnType<typeof createMailbox>;

/** A page that replaces everybody's e-mail program and authenticator app. */
export function createMailbox({ letters, accounts, pageAddress, confirmationLinkKey }: MailboxOptions) {
  // Relies on the store listing letters in the order they were added; sentAt is not consulted.
  const newestFirst = () => [...letters.values()].reverse();
  const authenticators = () =>
    accounts
      .all()
      .flatMap(({ email, authenticatorSecret }) =>
        authenticatorSecret ? [{ email, code: authenticatorCode(authenticatorSecret) }] : [],
      );

  const routes: Routes = {
    "GET /mailbox": () => ({ html: mailboxPage(newestFirst(), authenticators()) }),
    "GET /mailbox/letters": () => ({ json: { letters: newestFirst(), authenticators: authenticators() } }),
  };

  return {
    routes,

    async sendCode(account: Account, purpose: CodePurpose) {
      const code = await accounts.makeCode(account, purpose);
      const letter: Letter = {
        id: randomUUID(),
        to: account.email,
        subject: subjects[purpose],
        code,
        ...(purpose === "confirmation" && {
          link: `${pageAddress}code_confirmation/${scramble(account.email, confirmationLinkKey)}`,
        }),
        sentAt: new Date().toISOString(),
      };
      // The promise settles only after the letter is stored, so a caller that waits can read it in
      // the mailbox at once.
      await letters.set(letter.id, letter);
    },
  };
}

/** Encodes the e-mail address. The page decodes it with the same key. */
function scramble(address: string, key: string) {
  // Works on UTF-8 bytes and repeats the key when the address is longer. With a key starting with
  // "k" (107), a first "a" (97) becomes 10, and 10 mixed with 107 gives 97 again.
  const mixed = Array.from(Buffer.from(address), (byte, index) => byte ^ key.charCodeAt(index % key.length));
  return Buffer.from(mixed).toString("base64");
}
