import type { UserClaims } from "@app/bridge/channels";
import type { DesktopBridge } from "@app/bridge/desktopBridge";
import type { RootView } from "@page/auth/useAuth";
import { findDesktopToken } from "@page/session/session";
import { untilKnown } from "@page/session/untilKnown";
import { useEffect, useState } from "react";

interface SessionActions {
  postAuthenticationSetup(sub: string, isAzure: boolean): Promise<void>;
  /** `reason` explains the sign-in to a person who has not asked for it. */
  showSignIn(reason?: string): void;
  onSessionChecked(): void;
}

/** Follows the session that the desktop process holds. Returns whether a sign-in is being completed. */
export function useDesktopSession(currentView: RootView, sessionActions: SessionActions) {
  const [isSigningIn, setIsSigningIn] = useState(false);

  // A successful sign-in changes the view. This effect then runs again, and its check completes the sign-in.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once for each view
  useEffect(() => {
    const bridge = globalThis.desktopBridge;
    if (!bridge) return;
    const actions = {
      ...sessionActions,
      showSignIn(reason?: string) {
        setIsSigningIn(false);
        sessionActions.showSignIn(reason);
      },
    };

    bridge.onLoginSuccess(async (claims) => {
      setIsSigningIn(true);
      await takeClaims(claims, actions).catch((error) => console.error("Error after the sign-in:", error));
      setIsSigningIn(false);
    });
    bridge.onLoginFailure(async (message) => {
      console.error("The sign-in failed:", message);
      if (!message.includes("nonce mismatch")) return actions.showSignIn();
      console.info("Attempting to recover from error on nonce");
      setIsSigningIn(true);
      await bridge.login().catch((error) => console.error("The sign-in could not be repeated:", error));
      setIsSigningIn(false);
    });
    bridge.onLoggedOut(() => actions.showSignIn());
    bridge.onForceLogout((message) => {
      console.warn(message);
      actions.showSignIn(message);
    });
    void checkStoredSession(bridge, actions);

    // The listeners are removed here and not before new ones are added, because by then a new sign-in screen has added
    // its own.
    return () => {
      for (const channel of ["login-success", "login-failure", "logged-out", "force-logout"] as const) {
        bridge.removeAllListeners(channel);
      }
    };
  }, [currentView]);

  return isSigningIn;
}

async function checkStoredSession(bridge: DesktopBridge, actions: SessionActions) {
  try {
    const hasToken = await untilKnown(() => findDesktopToken("getAccessToken"));
    if (!hasToken) return actions.showSignIn();
    const claims = await bridge.getUserClaims();
    if (claims?.sub) {
      await actions.postAuthenticationSetup(claims.sub, comesFromAzure(claims));
      return actions.onSessionChecked();
    }
    console.warn("The stored session names no user");
    await bridge.logout();
  } catch (error) {
    console.error("Error during the initial session check:", error);
  }
  actions.showSignIn();
}

async function takeClaims(claims: UserClaims, { postAuthenticationSetup, showSignIn }: SessionActions) {
  if (claims.sub) return postAuthenticationSetup(claims.sub, comesFromAzure(claims));
  console.warn("The sign-in names no user");
  showSignIn();
}

/** Whether the user signed in through the enterprise single sign-on. */
function comesFromAzure({ identities }: UserClaims) {
  const entries = typeof identities === "string" ? JSON.parse(identities) : identities;
  if (entries && !Array.isArray(entries)) console.warn("SSO check failed");
  return Array.isArray(entries) && entries.some((entry) => entry?.providerName === "Azure");
}
