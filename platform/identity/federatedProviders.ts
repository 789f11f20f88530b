/** Other services whose accounts can be used to sign in: the name in the address, and the name that people know. */
export const federatedProviders: Record<string, string> = {
  Google: "Google",
  Azure: "Microsoft",
  SignInWithApple: "Apple",
  Facebook: "Facebook",
};
