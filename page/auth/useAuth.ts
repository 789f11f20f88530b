import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { Auth } from "@page/session/Auth";
import type { AuthSession } from "@page/session/session";
import { signInOutOfReach } from "@page/session/troubles";
import { untilKnown } from "@page/session/untilKnown";
import type { ResourcesConfig } from "aws-amplify";
import { useCallback, useEffect, useRef, useState } from "react";

/** What the window shows: nothing is settled yet, nobody is signed in, or the application. */
export type RootView = "initializing" | "auth" | "mainNav";

/** The session of the cloud identity client. Each use has a view of its own; the root's is the window's. */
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
    // Whoever gets no answer from the service may be signed in all the same.
    const session = await untilKnown(findSession, signInOutOfReach);
    if (!session) return setCurrentView(fallbackView);
    void latestCallback.current?.(session);
    setCurrentView("mainNav");
  }, [fallbackView]);

  useEffect(() => {
    // Inside the desktop shell the session is the desktop process's, and the root asks for it.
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

/** Never fails. */
async function signOut() {
  try {
    await Auth.signOut();
    console.info("Auth - user successfully signed out");
  } catch (error) {
    console.error("Auth - error signing out: ", error);
  }
}
