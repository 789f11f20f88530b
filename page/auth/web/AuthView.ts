import type { CloudUser } from "@page/session/cloudIdentity";

/** The views of the sign-in frame, of which it shows one. */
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

/** One flag for all views of the frame: a request of any of them runs. */
export interface ProcessProps {
  isAsyncProcessInProgress: boolean;
  setIsAsyncProcessInProgress(isInProgress: boolean): void;
}

/** Whoever a sign-in has let in. */
export type SignInResult = CloudUser | { authenticated: true };

/** Resolves to true when the page goes on as it is. Otherwise it is loaded anew. */
export type SignInHandler = (result: SignInResult) => Promise<boolean>;
