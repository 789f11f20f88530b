/* The common properties of all fields for an e-mail address or a password. */

const asTyped = { autoCapitalize: "none", autoCorrect: false } as const;

export const emailField = {
  ...asTyped,
  name: "email",
  placeholder: "Email",
  accessibilityLabel: "email",
  // An input of the type "email" would cut blanks off, and the address is sent as typed.
  keyboardType: "email-address",
  autoComplete: "username",
} as const;

export const passwordField = {
  ...asTyped,
  name: "password",
  placeholder: "Password",
  accessibilityLabel: "password",
  secureTextEntry: true,
} as const;
