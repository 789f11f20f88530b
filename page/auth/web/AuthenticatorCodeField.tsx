import { AppFormField, type AppFormFieldProps } from "@kit/forms/fields/AppFormField";

/** Takes the six digits that an authenticator app shows. */
export const AuthenticatorCodeField = (props: AppFormFieldProps) => (
  <AppFormField
    placeholder="000000"
    keyboardType="numeric"
    autoCapitalize="none"
    autoCorrect={false}
    autoComplete="one-time-code"
    maxLength={6}
    style={{ textAlign: "center", fontSize: 20, letterSpacing: 8, fontWeight: "var(--bold_weight)" }}
    {...props}
  />
);
