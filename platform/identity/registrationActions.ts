import type { PlatformContext } from "../context";
import { type Account, type Accounts, checkCode } from "./accounts";
import type { Mailbox } from "./mailbox";
import { invalidParameter, type PoolActions, textOf } from "./poolActions";
import { ServiceError } from "./ServiceError";

/** The actions for people who are not signed in: register, confirm the e-mail address, and reset the password. */
export function registrationActions(
  accounts: Accounts,
  mailbox: Mailbox,
  registerUser: PlatformContext["registerUser"],
): PoolActions {
  function findAccount(input: unknown) {
    const account = accounts.find(textOf(input, "Username"));
    if (account) return account;
    throw new ServiceError("UserNotFoundException", "Username/client id combination not found.");
  }

  return {
    async SignUp(input) {
      const email = textOf(input, "Username");
      const account = await accounts.register(email, textOf(input, "Password"), readAttributes(input.UserAttributes));
      await mailbox.sendCode(account, "confirmation");
      return { UserConfirmed: false, UserSub: account.sub, CodeDeliveryDetails: deliveryTo(account) };
    },

    async ConfirmSignUp(input) {
      const account = findAccount(input);
      if (account.isConfirmed) {
        throw new ServiceError("NotAuthorizedException", "User cannot be confirmed. Current status is CONFIRMED");
      }
      checkCode(account, "confirmation", textOf(input, "ConfirmationCode"));
      // The record is created first, because nobody can sign in without it. If this fails, the person can enter the
      // code again.
      const { sub, email, name, attributes } = account;
      await registerUser({ sub, email, name, referralCode: attributes["custom:referralCode"] });
      await accounts.change(sub, { isConfirmed: true, codes: {} });
      return {};
    },

    async ResendConfirmationCode(input) {
      const account = findAccount(input);
      if (account.isConfirmed) throw invalidParameter("User is already confirmed.");
      await mailbox.sendCode(account, "confirmation");
      return { CodeDeliveryDetails: deliveryTo(account) };
    },

    async ForgotPassword(input) {
      const account = findAccount(input);
      if (!account.isConfirmed) {
        throw invalidParameter("Cannot reset password for the user as there is no registered/verified email");
      }
      await mailbox.sendCode(account, "passwordReset");
      return { CodeDeliveryDetails: deliveryTo(account) };
    },

    async ConfirmForgotPassword(input) {
      const account = findAccount(input);
      checkCode(account, "passwordReset", textOf(input, "ConfirmationCode"));
      await accounts.setPassword(account, textOf(input, "Password"), { codes: {} });
      return {};
    },
  };
}

const readAttributes = (list: unknown): Record<string, string> =>
  Array.isArray(list) ? Object.fromEntries(list.map((entry) => [textOf(entry, "Name"), textOf(entry, "Value")])) : {};

const deliveryTo = ({ email }: Account) => ({
  AttributeName: "email",
  DeliveryMedium: "EMAIL",
  Destination: email.replace(/(?<=^.)[^@]*/, "***"),
});
