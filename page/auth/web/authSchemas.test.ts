/*
 * Runs values through the form schemas with checkValues and compares the messages by field name.
 * An empty object means that the values are accepted.
 */
import { checkValues } from "@kit/forms/checkValues";
import { expect, it } from "vitest";
import type { AnyObjectSchema } from "yup";
import { forgotPasswordStage1, loginSchema, mfaVerificationSchema } from "./authSchemas";

/**
 * Accepted as it stands, so a row that overrides one field tests the rule of that field alone.
 */
const reset = { authorizationCode: "123456", password: "Velquora-1", passwordConfirmation: "Velquora-1" };
const signUp = { email: "mia@northwind.example", password: "Velquora-1" };

// Some values break two rules but expect one message: "12a" is also too short, and "" also misses
// the minimum length. The padded referral code has 52 characters and passes, because trimming
// leaves 50, while 51 without blanks are refused.
it.each<{ schema: AnyObjectSchema; values: object; errors: object }>([
  { schema: mfaVerificationSchema, values: { mfaCode: "" }, errors: { mfaCode: "MFA code is required" } },
  { schema: mfaVerificationSchema, values: { mfaCode: "12a" }, errors: { mfaCode: "Must be only digits" } },
  { schema: mfaVerificationSchema, values: { mfaCode: "12345" }, errors: { mfaCode: "Must be exactly 6 digits" } },
  { schema: mfaVerificationSchema, values: { mfaCode: "123456" }, errors: {} },
  { schema: forgotPasswordStage1, values: reset, errors: {} },
  {
    schema: forgotPasswordStage1,
    values: { ...reset, passwordConfirmation: "" },
    errors: { passwordConfirmation: "Passwords must match" },
  },
  { schema: loginSchema, values: { ...signUp, referralCode: ` ${"x".repeat(50)} ` }, errors: {} },
  {
    schema: loginSchema,
    values: { email: "mia", password: "short", referralCode: "x".repeat(51) },
    errors: {
      email: "Email must be a valid email",
      password: "Password must be at least 8 characters",
      referralCode: "Referral Code must be at most 50 characters",
    },
  },
])("answers $values with $errors", async ({ schema, values, errors }) => {
  // Compares the whole object, so an unexpected message for another field fails the row too.
  expect(await checkValues(schema, values)).toEqual(errors);
});
