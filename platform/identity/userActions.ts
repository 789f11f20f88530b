import type { Accounts } from "./accounts";
import { isAuthenticatorCode, makeAuthenticatorSecret } from "./authenticator";
import { invalidParameter, type PoolActions, textOf } from "./poolActions";
import { ServiceError } from "./ServiceError";
import { identitiesOf, type Tokens, usernameOf } from "./tokens";

/** The actions of a signed-in person: read and change the attributes, and set up the authenticator app. */
export function userActions(accounts: Accounts, tokens: Tokens): PoolActions {
  const readAccessToken = (input: unknown) => tokens.readAccessToken(textOf(input, "AccessToken"));

  return {
    async GlobalSignOut(input) {
      const { account } = await readAccessToken(input);
      await tokens.revokeAll(account.sub);
      return {};
    },

    async GetUser(input) {
      const { account, session } = await readAccessToken(input);
      const identities = identitiesOf(session);
      const attributes = {
        ...account.attributes,
        sub: account.sub,
        email: account.email,
        email_verified: String(account.isConfirmed),
        ...(account.name && { name: account.name }),
        ...(identities && { identities: JSON.stringify(identities) }),
      };
      const factors = account.challenge === "authenticator" ? ["SOFTWARE_TOKEN_MFA"] : [];
      return {
        Username: usernameOf(session),
        UserAttributes: Object.entries(attributes).map(([Name, Value]) => ({ Name, Value })),
        UserMFASettingList: factors,
        PreferredMfaSetting: factors[0],
      };
    },

    async AssociateSoftwareToken(input) {
      const { account } = await readAccessToken(input);
      const secret = makeAuthenticatorSecret();
      await accounts.change(account.sub, { newAuthenticatorSecret: secret });
      return { SecretCode: secret };
    },

    async VerifySoftwareToken(input) {
      const { account } = await readAccessToken(input);
      const secret = account.newAuthenticatorSecret;
      if (!secret || !isAuthenticatorCode(secret, textOf(input, "UserCode"))) {
        throw new ServiceError("EnableSoftwareTokenMFAException", "Code mismatch");
      }
      await accounts.change(account.sub, { authenticatorSecret: secret, newAuthenticatorSecret: undefined });
      return { Status: "SUCCESS" };
    },

    async SetUserMFAPreference(input) {
      const { account } = await readAccessToken(input);
      const settings = input.SoftwareTokenMfaSettings as { Enabled?: boolean } | undefined;
      if (settings?.Enabled && !account.authenticatorSecret) {
        throw invalidParameter("User does not have delivery config set to turn on SOFTWARE_TOKEN_MFA");
      }
      if (settings) await accounts.change(account.sub, { challenge: settings.Enabled ? "authenticator" : undefined });
      return {};
    },
  };
}
