import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { Auth } from "@page/session/Auth";
import type { AuthSession } from "@page/session/session";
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
    try {
      const session = await Auth.currentSession();
      void latestCallback.current?.(session);
      setCurrentView("mainNav");
    } catch (error) {
      console.error("user is not signed in ", error);
      setCurrentView(fallbackView);
    }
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
