import { randomUUID } from "node:crypto";
import type { Account, Accounts } from "./accounts";
import { isAuthenticatorCode } from "./authenticator";
import { type PasswordProof, startProof } from "./passwordProof";
import { invalidParameter, type PoolActions, textOf } from "./poolActions";
import { ServiceError } from "./ServiceError";
import type { TokenSet, Tokens } from "./tokens";

/** A sign-in that is waiting for the answer to a challenge. */
interface PendingSignIn {
  sub: string;
  clientId: string;
  challenge: string;
  proof?: PasswordProof;
  expiresAtMs: number;
}

const pendingLifetimeMs = 3 * 60 * 1000;

const challengeNames = {
  newPassword: "NEW_PASSWORD_REQUIRED",
  authenticator: "SOFTWARE_TOKEN_MFA",
  unknown: "SMS_MFA",
};

const wrongPassword = () => new ServiceError("NotAuthorizedException", "Incorrect username or password.");

const resultOf = (issued: TokenSet) => ({
  ChallengeParameters: {},
  AuthenticationResult: {
    IdToken: issued.idToken,
    AccessToken: issued.accessToken,
    RefreshToken: issued.refreshToken,
    ExpiresIn: issued.lifetimeSeconds,
    TokenType: "Bearer",
  },
});

/**
 * The steps of a sign-in: the password, of which only a proof is sent, the account's challenges, and the tokens. Also
 * the sign-out.
 */
export function signInActions(accounts: Accounts, tokens: Tokens): PoolActions {
  const pendingSignIns = new Map<string, PendingSignIn>();

  function challenge(name: string, account: Account, clientId: string, parameters: object, proof?: PasswordProof) {
    const session = randomUUID();
    const expiresAtMs = Date.now() + pendingLifetimeMs;
    pendingSignIns.set(session, { sub: account.sub, clientId, challenge: name, proof, expiresAtMs });
    return {
      ChallengeName: name,
      Session: session,
      ChallengeParameters: { USER_ID_FOR_SRP: account.sub, ...parameters },
    };
  }

  /** Continues after the password with the account's next challenge, or with its tokens. */
  function continueSignIn(account: Account, clientId: string) {
    if (!account.isConfirmed) throw new ServiceError("UserNotConfirmedException", "User is not confirmed.");
    if (!account.challenge) return finishSignIn(account, clientId);
    return challenge(challengeNames[account.challenge], account, clientId, {
      requiredAttributes: "[]",
      userAttributes: JSON.stringify({ email: account.email }),
    });
  }

  const finishSignIn = async (account: Account, clientId: string) =>
    resultOf(await tokens.signIn({ account, clientId }));

  return {
    InitiateAuth(input) {
      const { AuthFlow, AuthParameters } = input;
      if (AuthFlow !== "USER_SRP_AUTH") throw invalidParameter(`The flow ${AuthFlow} is not enabled for this client`);
      const account = accounts.find(textOf(AuthParameters, "USERNAME"));
      if (!account) throw wrongPassword();
      const clientValue = textOf(AuthParameters, "SRP_A");
      const proof =
        /^[0-9a-f]+$/i.test(clientValue) && startProof(accounts.nameInPool(account.sub), account.password, clientValue);
      if (!proof) throw invalidParameter("SRP_A is no public value");
      return challenge(
        "PASSWORD_VERIFIER",
        account,
        textOf(input, "ClientId"),
        {
          USERNAME: account.sub,
          SALT: account.password.salt,
          SRP_B: proof.serverValue,
          SECRET_BLOCK: proof.challenge,
        },
        proof,
      );
    },

    async RespondToAuthChallenge(input) {
      const session = textOf(input, "Session");
      const pending = pendingSignIns.get(session);
      const account = pending && accounts.find(pending.sub);
      if (!account || pending.challenge !== input.ChallengeName || pending.expiresAtMs < Date.now()) {
        pendingSignIns.delete(session);
        throw new ServiceError("NotAuthorizedException", "Invalid session for the user, session is expired.");
      }
      const { clientId, proof } = pending;
      const answers = input.ChallengeResponses;

      switch (pending.challenge) {
        case "PASSWORD_VERIFIER":
          // Each proof allows only one guess.
          pendingSignIns.delete(session);
          if (!proof?.isRight(textOf(answers, "TIMESTAMP"), textOf(answers, "PASSWORD_CLAIM_SIGNATURE"))) {
            throw wrongPassword();
          }
          return continueSignIn(account, clientId);

        case "NEW_PASSWORD_REQUIRED": {
          const changed = await accounts.setPassword(account, textOf(answers, "NEW_PASSWORD"), {
            challenge: undefined,
          });
          pendingSignIns.delete(session);
          return finishSignIn(changed, clientId);
        }

        case "SOFTWARE_TOKEN_MFA":
          if (!isAuthenticatorCode(account.authenticatorSecret ?? "", textOf(answers, "SOFTWARE_TOKEN_MFA_CODE"))) {
            throw new ServiceError("CodeMismatchException", "Invalid code received for user");
          }
          pendingSignIns.delete(session);
          return finishSignIn(account, clientId);

        default:
          throw new ServiceError("CodeMismatchException", "Invalid code or auth state for the user.");
      }
    },

    async GetTokensFromRefreshToken(input) {
      const issued = await tokens.refresh(textOf(input, "RefreshToken"), textOf(input, "ClientId"));
      if (!issued) throw new ServiceError("NotAuthorizedException", "Refresh Token has been revoked");
      return resultOf(issued);
    },

    async RevokeToken(input) {
      await tokens.revoke(textOf(input, "Token"));
      return {};
    },
  };
}
