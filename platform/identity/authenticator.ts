import { createHmac, randomBytes } from "node:crypto";

const alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZ234567";
const stepMs = 30_000;

/** As an authenticator app takes it: 32 letters and digits, which stand for 20 bytes. */
export const makeAuthenticatorSecret = () => Array.from(randomBytes(32), (byte) => alphabet[byte % 32]).join("");

/** What an authenticator app shows for the secret at that time (RFC 6238). */
export function authenticatorCode(secret: string, timeMs = Date.now()) {
  const bits = Array.from(secret, (letter) => alphabet.indexOf(letter).toString(2).padStart(5, "0")).join("");
  const key = Buffer.from(bits.match(/.{8}/g)?.map((byte) => Number.parseInt(byte, 2)) ?? []);
  const step = Buffer.alloc(8);
  step.writeBigUInt64BE(BigInt(Math.floor(timeMs / stepMs)));
  const digest = createHmac("sha1", key).update(step).digest();
  const offset = digest.readUInt8(digest.length - 1) & 15;
  return String((digest.readUInt32BE(offset) & 0x7fffffff) % 1_000_000).padStart(6, "0");
}

/** Clocks differ, and typing takes time: the steps before and after count too. */
export const isAuthenticatorCode = (secret: string, code: string) =>
  [-stepMs, 0, stepMs].some((shift) => authenticatorCode(secret, Date.now() + shift) === code);
