import { createHmac, randomBytes } from "node:crypto";

const alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZ234567";
const stepMs = 30_000;

/** Makes a secret in the form that authenticator apps expect: 32 letters and digits, which stand for 20 bytes. */
export const makeAuthenticatorSecret = () => Array.from(randomBytes(32), (byte) => alphabet[byte % 32]).join("");

/** The code that an authenticator app shows for a secret at a certain time (RFC 6238). */
export function authenticatorCode(secret: string, timeMs = Date.now()) {
  const bits = Array.from(secret, (letter) => alphabet.indexOf(letter).toString(2).padStart(5, "0")).join("");
  const key = Buffer.from(bits.match(/.{8}/g)?.map((byte) => Number.parseInt(byte, 2)) ?? []);
  const step = Buffer.alloc(8);
  step.writeBigUInt64BE(BigInt(Math.floor(timeMs / stepMs)));
  const digest = createHmac("sha1", key).update(step).digest();
  const offset = digest.readUInt8(digest.length - 1) & 15;
  return String((digest.readUInt32BE(offset) & 0x7fffffff) % 1_000_000).padStart(6, "0");
}

/**
 * Whether the code is right. The codes before and after it are accepted too, because clocks differ and typing takes
 * time.
 */
export const isAuthenticatorCode = (secret: string, code: string) =>
  [-stepMs, 0, stepMs].some((shift) => authenticatorCode(secret, Date.now() + shift) === code);
