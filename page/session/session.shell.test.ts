import { beforeEach, expect, it, vi } from "vitest";
import { getCurrentAuthenticatedUser, getCurrentIdToken, getCurrentSession } from "./session";

const lines: string[] = [];

beforeEach(() => {
  lines.length = 0;
  for (const level of ["info", "error"] as const) {
    vi.spyOn(console, level).mockImplementation((...parts) => void lines.push(parts.join(" ")));
  }
});

const failing = async () => {
  throw new Error("The desktop process is gone");
};

it.each([
  { what: "a session", getIdToken: async () => "secret-token", token: "secret-token", session: "secret-token" },
  { what: "no session", getIdToken: async () => null, token: null, session: null },
  { what: "a failing bridge", getIdToken: failing, token: null, session: undefined },
  { what: "a bridge without the request", getIdToken: undefined, token: null, session: undefined },
])("gives the token of $what", async ({ getIdToken, token, session }) => {
  Object.assign(globalThis, { desktopBridge: { getIdToken } });
  await expect(getCurrentIdToken()).resolves.toBe(token);
  await expect(getCurrentSession()).resolves.toEqual(session === undefined ? null : { idToken: { jwtToken: session } });
  expect(lines.join()).not.toContain("secret-token");
  expect(lines.every((line) => line.startsWith("AuthUtil: "))).toBe(true);
  expect(lines.length > 0).toBe(token === null);
});

it.each([
  { getUserClaims: async () => ({ sub: "s1" }), claims: { sub: "s1" } },
  { getUserClaims: async () => null, claims: null },
  { getUserClaims: failing, claims: null },
  { getUserClaims: undefined, claims: null },
])("gives the claims $claims", async ({ getUserClaims, claims }) => {
  Object.assign(globalThis, { desktopBridge: { getUserClaims } });
  await expect(getCurrentAuthenticatedUser()).resolves.toEqual(claims);
});
