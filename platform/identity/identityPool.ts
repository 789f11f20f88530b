import { randomBytes } from "node:crypto";
import type { Route } from "../http";
import type { Tokens } from "./tokens";

const lifetimeSeconds = 3600;

/**
 * The cloud identity client exchanges each session for cloud credentials. No service here accepts these, but without
 * them the client would report no session at all.
 */
export const identityPoolRoute =
  (region: string, tokens: Tokens): Route =>
  async (request) => {
    const action = String(request.headers["x-amz-target"]).split(".").pop();
    const { Logins } = await request.json();
    const [token] = Object.values(Logins ?? {});
    const claims = await tokens.verify(String(token)).catch(() => undefined);
    if (!claims) {
      return { status: 400, json: { __type: "NotAuthorizedException", message: "Invalid login token." } };
    }
    const identity = { IdentityId: `${region}:${claims.sub}` };
    if (action === "GetId") return { json: identity };
    const secret = () => randomBytes(20).toString("hex");
    const Credentials = {
      AccessKeyId: secret(),
      SecretKey: secret(),
      SessionToken: secret(),
      Expiration: Math.floor(Date.now() / 1000) + lifetimeSeconds,
    };
    return { json: { ...identity, Credentials } };
  };
