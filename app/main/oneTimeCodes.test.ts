import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { base32ToBytes, bytesToBase32, generateTOTP, isCurrentCode } from "./oneTimeCodes";

/** The secret and the codes are from RFC 6238, appendix B. Only the last six digits of each code are used. */
const secret = bytesToBase32(Buffer.from("12345678901234567890"));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it.each([
  [59, "287082"],
  [1111111109, "081804"],
  [1234567890, "005924"],
  [20000000000, "353130"],
])("makes at %i s the code %s", (seconds, code) => {
  vi.setSystemTime(seconds * 1000);
  expect(generateTOTP(secret)).toBe(code);
});

it("accepts the codes of the steps before and after, and none further away", () => {
  vi.setSystemTime(1234567890_000);
  const accepted = [-2, -1, 0, 1, 2].map((offset) => isCurrentCode(secret, generateTOTP(secret, 30, offset)));
  expect(accepted).toEqual([false, true, true, true, false]);
  expect(isCurrentCode(secret, "5924")).toBe(false);
});

it("writes bytes in base32 and reads them back, without small letters and padding", () => {
  expect(secret).toBe("GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ");
  expect(Buffer.from(base32ToBytes(secret)).toString()).toBe("12345678901234567890");
  expect(base32ToBytes("MZxXW6===")).toEqual(base32ToBytes("MZXW6"));
});
