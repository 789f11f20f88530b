import type { CloudUser } from "@page/session/cloudIdentity";

/** The views of the sign-in frame, which shows one at a time. */
export type AuthView =
  | "showSignIn"
  | "showSignInInputs"
  | "showSSO_SignInInputs"
  | "showSignUp"
  | "showForgotPassword"
  | "showForgotPasswordNoCode"
  | "showMFAVerification"
  | "showMFASetup";

export interface AuthViewProps {
  /** Shows another view. */
  toggleAuthType(view: AuthView): void;
}

/** The flag that all views of the frame share. It is true while a request of any view runs. */
export interface ProcessProps {
  isAsyncProcessInProgress: boolean;
  setIsAsyncProcessInProgress(isInProgress: boolean): void;
}

/** The result of a successful sign-in. In the desktop shell a code check gives no user. */
export type SignInResult = CloudUser | { authenticated: true };

/** Resolves to true when the page must not be loaded again after the sign-in. */
export type SignInHandler = (result: SignInResult) => Promise<boolean>;
