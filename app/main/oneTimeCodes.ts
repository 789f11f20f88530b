import { createHmac } from "node:crypto";

const alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZ234567";

export function bytesToBase32(bytes: Uint8Array): string {
  const bits = Array.from(bytes, (byte) => byte.toString(2).padStart(8, "0")).join("");
  return (bits.match(/.{1,5}/g) ?? []).map((group) => alphabet[Number.parseInt(group.padEnd(5, "0"), 2)]).join("");
}

/** Skips every character outside the alphabet, and the bits that fill no whole byte. */
export function base32ToBytes(text: string): Uint8Array {
  const values = Array.from(text, (character) => alphabet.indexOf(character)).filter((value) => value >= 0);
  const bits = values.map((value) => value.toString(2).padStart(5, "0")).join("");
  return Uint8Array.from(bits.match(/.{8}/g) ?? [], (byte) => Number.parseInt(byte, 2));
}

/** The code of an authenticator app, as RFC 6238 defines it. */
export function generateTOTP(secret: string, timeStep = 30, timeOffset = 0): string {
  const counter = Buffer.alloc(8);
  counter.writeBigUInt64BE(BigInt(Math.floor(Date.now() / 1000 / timeStep) + timeOffset));
  const digest = createHmac("sha1", base32ToBytes(secret)).update(counter).digest();
  const start = (digest.at(-1) ?? 0) & 0x0f;
  const number = digest.readUInt32BE(start) & 0x7fffffff;
  return String(number % 1_000_000).padStart(6, "0");
}

/** Accepts the neighbouring codes too, because clocks differ and people type slowly. */
export const isCurrentCode = (secret: string, code: string) =>
  [0, -1, 1].some((offset) => generateTOTP(secret, 30, offset) === code);
