/*
 * Declares the validation rules of the sign-in forms from a few shared pieces. Methods of yup
 * schemas return new schemas, so adding a label or `required` in one form doesn't change the
 * others.
 */
import { object, ref, string } from "yup";

const email = string().email().label("Email");
const requiredEmail = email.required();
const newPassword = string().required().min(8);
/**
 * The pattern also accepts an empty text, which leaves that case to the other rules. "12345" fails
 * the minimum and "1234567" the maximum, with the same message.
 */
const sixDigits = string()
  .matches(/^\d*$/, "Must be only digits")
  .min(6, "Must be exactly 6 digits")
  .max(6, "Must be exactly 6 digits");

/**
 * Serves both sign-in and sign-up. The sign-in form has no referralCode, which passes because the
 * field isn't required.
 */
export const loginSchema = object({
  email: requiredEmail,
  password: newPassword.label("Password"),
  referralCode: string().trim().max(50).label("Referral Code"),
});

export const ssoSchema = object({ email: requiredEmail });

/**
 * The address may be missing here, but a malformed one is refused.
 */
export const signUpConfirmationSchema = object({
  authCode: sixDigits.required().label("Confirmation code"),
  email,
});

export const forgotPasswordStage0 = object({ email: requiredEmail });

const passwordsDiffer = "Passwords must match";

export const forgotPasswordStage1 = object({
  authorizationCode: sixDigits.required().label("Auth code"),
  password: newPassword.label("New Password"),
  // `required` is necessary, because `oneOf` accepts a missing value.
  passwordConfirmation: string()
    .required(passwordsDiffer)
    .oneOf([ref("password")], passwordsDiffer),
});

export const mfaVerificationSchema = object({
  mfaCode: sixDigits.required("MFA code is required").label("MFA Code"),
});

export const totpSetupSchema = object({
  totpCode: sixDigits.required("TOTP code is required").label("TOTP Code"),
});
