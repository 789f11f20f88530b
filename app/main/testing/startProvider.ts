import { generateKeyPairSync } from "node:crypto";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import Provider from "oidc-provider";
import type { DeploymentSettings } from "../deploymentSettings";

const clientId = "desktop";

/** Starts a real OpenID Connect provider. It signs in its only user without asking anything. */
export async function startProvider() {
  const server = createServer();
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  const issuer = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  const settings: DeploymentSettings = { issuer, clientId, successAddress: `${issuer}/success` };
  const { privateKey } = generateKeyPairSync("rsa", { modulusLength: 2048 });

  const provider = new Provider(issuer, {
    clients: [
      {
        client_id: clientId,
        redirect_uris: [settings.successAddress],
        grant_types: ["authorization_code", "refresh_token"],
        token_endpoint_auth_method: "none",
        application_type: "native",
      },
    ],
    ttl: { AccessToken: 3600, Grant: 3600, IdToken: 3600, Interaction: 60, RefreshToken: 7200, Session: 3600 },
    jwks: { keys: [privateKey.export({ format: "jwk" })] },
    cookies: { keys: ["test"] },
    claims: { email: ["email"] },
    conformIdTokenClaims: false,
    issueRefreshToken: () => true,
    features: { devInteractions: { enabled: false } },
    interactions: { url: () => "/interaction" },
    findAccount: (_context: unknown, accountId: string) => ({
      accountId,
      claims: () => ({ sub: accountId, email: "ada@velquora.example" }),
    }),
    async loadExistingGrant({ oidc }: { oidc: { session: { accountId: string } } }) {
      const grant = new provider.Grant({ clientId, accountId: oidc.session.accountId });
      grant.addOIDCScope("openid email profile");
      await grant.save();
      return grant;
    },
  });
  const answer = provider.callback();
  server.on("request", (request, response) => {
    if (request.url !== "/interaction") return answer(request, response);
    void provider.interactionFinished(request, response, { login: { accountId: "ada" }, consent: {} });
  });

  return {
    settings,
    /** Follows a sign-in address as the browser does. Returns the deep link to which it leads. */
    async signIn(address: string): Promise<string> {
      const cookies = new Map<string, string>();
      for (let url = address; ; ) {
        const headers = { cookie: [...cookies].map((cookie) => cookie.join("=")).join("; ") };
        const response = await fetch(url, { redirect: "manual", headers });
        for (const cookie of response.headers.getSetCookie()) {
          const [, name = "", value = ""] = /^([^=]+)=([^;]*)/.exec(cookie) ?? [];
          cookies.set(name, value);
        }
        const location = response.headers.get("location");
        if (!location) throw new Error(`${response.status} at ${url}: ${await response.text()}`);
        url = new URL(location, url).href;
        if (url.startsWith(settings.successAddress)) return `velquora://auth/callback${new URL(url).search}`;
      }
    },
    async close() {
      server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}
