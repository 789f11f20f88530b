import type { ResourcesConfig } from "aws-amplify";
import { cloudConfig } from "./cloudConfig";
import { withinMinute } from "./withinMinute";

type Client = typeof import("./cloudIdentity");
type Action = Exclude<keyof Client, "configure">;
type Answer<Name extends Action> = Awaited<ReturnType<Client[Name]>>;

const action =
  <Name extends Action>(name: Name) =>
  (...values: Parameters<Client[Name]>) =>
    withinMinute<Answer<Name>>(async (): Promise<Answer<Name>> => {
      const client: Record<Name, (...values: never[]) => unknown> = await import("./cloudIdentity");
      return client[name](...(values as never[])) as Promise<Answer<Name>>;
    });

/** The cloud identity client, which is large: the first call loads it, and the desktop shell never needs it. */
export const Auth = {
  /** The client starts with `cloudConfig`, so only another configuration is passed on. */
  configure(config: ResourcesConfig) {
    if (config !== cloudConfig) void import("./cloudIdentity").then((client) => client.configure(config));
  },
  currentSession: action("currentSession"),
  currentAuthenticatedUser: action("currentAuthenticatedUser"),
  signIn: action("signIn"),
  completeNewPassword: action("completeNewPassword"),
  confirmSignIn: action("confirmSignIn"),
  federatedSignIn: action("federatedSignIn"),
  signOut: action("signOut"),
  signUp: action("signUp"),
  confirmSignUp: action("confirmSignUp"),
  resendSignUp: action("resendSignUp"),
  forgotPassword: action("forgotPassword"),
  forgotPasswordSubmit: action("forgotPasswordSubmit"),
  setupTOTP: action("setupTOTP"),
  verifyTotpToken: action("verifyTotpToken"),
  setPreferredMFA: action("setPreferredMFA"),
  getPreferredMFA: action("getPreferredMFA"),
};
