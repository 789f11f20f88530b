import { randomPKCECodeVerifier, randomState } from "openid-client";
import { type AuthState, messageForLog, messageForPerson } from "./identityProvider";
import type { MainWindow } from "./mainWindow";
import type { OAuthClient, SendToPage } from "./oauthClient";
import { namesOf, readClaims, type TokenData } from "./tokenData";
import { type TokenStorage, tokenStorageKey } from "./tokenStorage";

export const REDIRECT_URI = "velquora://auth/callback";
export const LOGOUT_REDIRECT_URI = "velquora://auth/signout_callback";

interface SignInOptions {
  oauthClient: OAuthClient;
  storage: TokenStorage;
  sendToPage: SendToPage;
  mainWindow: Pick<MainWindow, "window" | "bringForward">;
  openInBrowser(address: string): Promise<void>;
}

/** Signs the user in through the system browser. */
export function createSignIn({ oauthClient, storage, sendToPage, mainWindow, openInBrowser }: SignInOptions) {
  let authState: AuthState | undefined;

  async function login(): Promise<void> {
    const provider = await oauthClient.requireProvider();
    authState = { code_verifier: randomPKCECodeVerifier(), state: randomState() };
    const address = await provider.signInAddress(authState);
    console.log("Opening the sign-in address in the browser:", address.origin + address.pathname);
    await openInBrowser(address.href);
  }

  async function storeSession(tokens: TokenData): Promise<void> {
    console.log("Received", namesOf(tokens), "- length of the refresh token:", tokens.refresh_token?.length ?? 0);
    await storage.storeTokensSecurely(tokenStorageKey, tokens);
    const stored = (await storage.retrieveTokensSecurely(tokenStorageKey)) as TokenData | null;
    if (stored) console.log("Tokens stored and read back:", namesOf(stored));
    else console.error("CRITICAL: Failed to retrieve tokens immediately after storage!");
  }

  /** Completes a sign-in with the result in a deep link. */
  async function handleAuthCallback(link: string): Promise<void> {
    console.log("Received a sign-in callback.");
    const { provider } = oauthClient;
    if (!mainWindow.window) return console.log("Received callback URL but no main window exists.");
    if (!provider) return console.log("Received callback but OAuth client not ready.");
    if (!authState) return console.log("Received callback but no auth state found (verifier/state missing).");
    mainWindow.bringForward();

    // Each link is used only once, because a second exchange would make the provider end the new session.
    const pending = authState;
    authState = undefined;
    try {
      const tokens = await provider.exchangeCode(link, pending);
      await storeSession(tokens);
      sendToPage("login-success", readClaims(tokens.id_token ?? ""));
    } catch (error) {
      console.error("Token exchange failed:", messageForLog(error));
      sendToPage("login-failure", messageForPerson(error));
    }
  }

  return {
    login,
    handleAuthCallback,
    forgetSignIn() {
      authState = undefined;
    },
  };
}
