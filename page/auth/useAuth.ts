import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { Auth } from "@page/session/Auth";
import type { AuthSession } from "@page/session/session";
import { signInOutOfReach } from "@page/session/troubles";
import { untilKnown } from "@page/session/untilKnown";
import type { ResourcesConfig } from "aws-amplify";
import { useCallback, useEffect, useRef, useState } from "react";

/** What the window shows: "initializing" until the session is known, then the sign-in ("auth") or the application. */
export type RootView = "initializing" | "auth" | "mainNav";

/** The session of the cloud identity client. Each caller has its own `currentView`, and the window shows the root's. */
export function useAuth(
  config?: ResourcesConfig,
  onAuthenticated?: (session: AuthSession) => unknown,
  fallbackView: RootView = "auth",
) {
  if (config) Auth.configure(config);
  const [currentView, setCurrentView] = useState<RootView>("initializing");
  const latestCallback = useRef(onAuthenticated);
  latestCallback.current = onAuthenticated;

  const checkAuth = useCallback(async () => {
    // Somebody may be signed in although the service doesn't answer, so this waits for an answer.
    const session = await untilKnown(findSession, signInOutOfReach);
    if (!session) return setCurrentView(fallbackView);
    void latestCallback.current?.(session);
    setCurrentView("mainNav");
  }, [fallbackView]);

  useEffect(() => {
    // In the desktop shell the desktop process holds the session, and the root asks for it.
    if (!isDesktopShell) void checkAuth();
  }, [checkAuth]);

  return {
    currentView,
    setCurrentView,
    checkAuth,
    signOut,
    attemptSignInWithGoogle,
    getCurrentAuthenticatedUser: Auth.currentAuthenticatedUser,
    getCurrentSession: Auth.currentSession,
  };
}

async function findSession(): Promise<AuthSession | null> {
  try {
    return await Auth.currentSession();
  } catch (error) {
    if (!(error as Error).message.includes("No current user")) throw error;
    console.error("user is not signed in ", error);
    return null;
  }
}

const attemptSignInWithGoogle = () => Auth.federatedSignIn("Google");

/** Never rejects. */
async function signOut() {
  try {
    await Auth.signOut();
    console.info("Auth - user successfully signed out");
  } catch (error) {
    console.error("Auth - error signing out: ", error);
  }
}
