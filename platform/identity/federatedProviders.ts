/** The accounts of others that one can sign in with: by the name in the address, what people call them. */
export const federatedProviders: Record<string, string> = {
  Google: "Google",
  Azure: "Microsoft",
  SignInWithApple: "Apple",
  Facebook: "Facebook",
};
