/*
 * Checks both readers of the page's address: the one for the scrambled e-mail address in a
 * confirmation link and the one for the referral code in the query.
 */
import { expect, it } from "vitest";
import { readConfirmationLink, readReferralCode } from "./confirmationLink";

const host = "https://app.velquora.example";

// Parameters and fragments are cut off, and encoded padding (%3D) is decoded first. A result that
// is no e-mail address, invalid base64 and a path without the slash after the marker all give
// undefined instead of an error.
it.each([
  { path: "/code_confirmation/BgwYKwsWGRERHAwXD0scEwQUGwkc", email: "mia@northwind.example" },
  { path: "/code_confirmation/BgwYKwsWGRERHAwXD0scEwQUGwkc?source=mail#top", email: "mia@northwind.example" },
  { path: "/code_confirmation/CiUbRQYW", email: "a@b.co" },
  { path: "/code_confirmation/CiUbRQYWBg%3D%3D", email: "a@b.com" },
  { path: "/code_confirmation/BQoNSwQXSwQdDxccGBY=", email: undefined },
  { path: "/code_confirmation/no_base64", email: undefined },
  { path: "/code_confirmation", email: undefined },
])("reads $email from $path", ({ path, email }) => {
  expect(readConfirmationLink(`${host}${path}`, "key")).toBe(email);
});

// An empty ref counts as missing, so referral gets its turn.
it.each([
  { query: "?ref=one&referral=two", code: "one" },
  { query: "?ref=&referral=two", code: "two" },
  { query: "?ref=", code: undefined },
])("finds the referral code $code in $query", ({ query, code }) => {
  expect(readReferralCode(`${host}/signUp/${query}`)).toBe(code);
});
