import { createHash, randomBytes, randomUUID } from "node:crypto";
import { exportJWK, generateKeyPair, importJWK, type JWK, type JWTPayload, jwtVerify, SignJWT } from "jose";
import type { TokenClaims } from "../context";
import type { Control } from "../control/Control";
import { RequestError } from "../http";
import type { KeyValueStore } from "../keyValueStore";
import type { Account, Accounts } from "./accounts";
import { ServiceError } from "./ServiceError";

/** A sign-in that has not been revoked. Its refresh token names it. */
export interface Session {
  id: string;
  sub: string;
  clientId: string;
  /** The other service with whose account the person has signed in, such as "Google". */
  provider?: string;
  secretHash: string;
  signedInAt: number;
}

export interface TokenSet {
  idToken: string;
  accessToken: string;
  /** Only a sign-in returns a refresh token. */
  refreshToken?: string;
  lifetimeSeconds: number;
}

interface SignIn {
  account: Account;
  clientId: string;
  provider?: string;
  nonce?: string;
}

interface TokensOptions {
  issuer: string;
  accounts: Accounts;
  sessions: KeyValueStore<Session>;
  keys: KeyValueStore<JWK>;
  control: Control;
}

const algorithm = "RS256";
const defaultLifetimeSeconds = 3600;
const largestCache = 1000;

const nowSeconds = () => Math.floor(Date.now() / 1000);
const makeSecret = () => randomBytes(32).toString("base64url");
const hashOf = (secret: string) => createHash("sha256").update(secret).digest("hex");

/**
 * The user name. People who use an account of another service have special names, by which the page recognises them.
 */
export const usernameOf = ({ sub, provider }: Pick<Session, "sub" | "provider">) =>
  provider ? `${provider.toLowerCase()}_${sub}` : sub;

export const identitiesOf = ({ sub, provider, signedInAt }: Session) =>
  provider && [{ userId: sub, providerName: provider, primary: true, dateCreated: String(signedInAt * 1000) }];

export type Tokens = ReturnType<typeof createTokens>;

export function createTokens({ issuer, accounts, sessions, keys, control }: TokensOptions) {
  const signingKey = loadSigningKey(keys);
  const verified = new Map<string, TokenClaims & JWTPayload>();

  async function sign(claims: JWTPayload, lifetimeSeconds: number) {
    const { privateKey, keyId } = await signingKey;
    const issuedAt = nowSeconds();
    return new SignJWT({ ...claims, iss: issuer, iat: issuedAt, exp: issuedAt + lifetimeSeconds, jti: randomUUID() })
      .setProtectedHeader({ alg: algorithm, kid: keyId })
      .sign(privateKey);
  }

  async function issue(session: Session, account: Account, nonce?: string) {
    const lifetimes = (await control.meet("tokens.lifetimes"))?.value as
      | { idTokenSeconds?: number; accessTokenSeconds?: number }
      | undefined;
    const fault = (await control.meet("tokens.idToken"))?.effect;
    const lifetimeSeconds = lifetimes?.accessTokenSeconds ?? defaultLifetimeSeconds;
    const common = { sub: account.sub, origin_jti: session.id, auth_time: session.signedInAt };
    const username = usernameOf(session);

    const [idToken, accessToken] = await Promise.all([
      sign(
        {
          ...common,
          // Clients refuse a token that lacks this claim altogether.
          sub: fault === "withoutSub" ? "" : account.sub,
          nonce: fault === "nonce" ? randomUUID() : nonce,
          token_use: "id",
          aud: session.clientId,
          "cognito:username": username,
          email: account.email,
          email_verified: account.isConfirmed,
          preferred_username: account.name ?? account.email,
          identities: identitiesOf(session),
        },
        lifetimes?.idTokenSeconds ?? defaultLifetimeSeconds,
      ),
      sign(
        {
          ...common,
          token_use: "access",
          client_id: session.clientId,
          username,
          scope: "aws.cognito.signin.user.admin openid email profile",
        },
        lifetimeSeconds,
      ),
    ]);
    return { idToken, accessToken, lifetimeSeconds };
  }

  async function verify(token: string) {
    if (!token) throw new RequestError(401, "Valid authorization header not provided.");
    let claims = verified.get(token);
    if (!claims) {
      const { publicKey } = await signingKey;
      // The expiry is checked below. The issuer need not be checked, because nobody else has our signing key, and the
      // check would end all sessions when the stand-in has to change its port.
      const { payload } = await jwtVerify(token, publicKey, { currentDate: new Date(0) }).catch(() => {
        throw new RequestError(401, "Unable to parse JWT token.");
      });
      if (!payload.sub) throw new RequestError(401, "The token names no subject.");
      claims = { ...payload, sub: payload.sub };
      if (verified.size >= largestCache) verified.clear();
      verified.set(token, claims);
    }
    if ((claims.exp ?? 0) <= nowSeconds()) throw new RequestError(401, "Token has expired.");
    return claims;
  }

  return {
    publicKeys: async () => ({ keys: [(await signingKey).publicJwk] }),
    verify,

    async signIn({ account, clientId, provider, nonce }: SignIn): Promise<TokenSet> {
      const secret = makeSecret();
      const session: Session = {
        id: randomUUID(),
        sub: account.sub,
        clientId,
        provider,
        secretHash: hashOf(secret),
        signedInAt: nowSeconds(),
      };
      const [issued] = await Promise.all([issue(session, account, nonce), sessions.set(session.id, session)]);
      return { ...issued, refreshToken: `${session.id}.${secret}` };
    },

    /** Returns undefined when the refresh token was revoked, is invalid or belongs to another client. */
    async refresh(refreshToken: string, clientId: string) {
      const session = findSession(refreshToken);
      const account = session && accounts.find(session.sub);
      return account && session.clientId === clientId ? issue(session, account) : undefined;
    },

    /** Makes a new refresh token and revokes the old one. */
    async renewRefreshToken(refreshToken: string) {
      const session = findSession(refreshToken);
      if (!session) return undefined;
      const secret = makeSecret();
      await sessions.set(session.id, { ...session, secretHash: hashOf(secret) });
      return `${session.id}.${secret}`;
    },

    async revoke(refreshToken: string) {
      const session = findSession(refreshToken);
      if (session) await sessions.delete(session.id);
    },

    async revokeAll(sub: string) {
      const own = [...sessions.values()].filter((session) => session.sub === sub);
      await Promise.all(own.map(({ id }) => sessions.delete(id)));
    },

    /**
     * Finds the account of an access token. Here a revoked token is refused, unlike in the platform's other services.
     */
    async readAccessToken(accessToken: string) {
      const claims = await verify(accessToken).catch((error: Error) => {
        throw new ServiceError("NotAuthorizedException", error.message);
      });
      const session = sessions.get(String(claims.origin_jti));
      const account = accounts.find(claims.sub);
      if (claims.token_use === "access" && session && account) return { session, account };
      throw new ServiceError("NotAuthorizedException", "Access Token has been revoked");
    },
  };

  function findSession(refreshToken: string) {
    const [id = "", secret = ""] = refreshToken.split(".");
    const session = sessions.get(id);
    return session?.secretHash === hashOf(secret) ? session : undefined;
  }
}

/** The key is made at the first start and kept, so that sessions outlive the process. */
async function loadSigningKey(keys: KeyValueStore<JWK>) {
  let privateJwk = keys.get("signing");
  if (!privateJwk) {
    const pair = await generateKeyPair(algorithm, { extractable: true });
    privateJwk = { ...(await exportJWK(pair.privateKey)), kid: randomUUID() };
    await keys.set("signing", privateJwk);
  }
  const { kty, n, e, kid: keyId } = privateJwk;
  const publicJwk = { kty, n, e, kid: keyId, alg: algorithm, use: "sig" };
  const [privateKey, publicKey] = await Promise.all([
    importJWK(privateJwk, algorithm),
    importJWK(publicJwk, algorithm),
  ]);
  return { privateKey, publicKey, publicJwk, keyId };
}
