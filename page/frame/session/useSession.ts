import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { type RootView, useAuth } from "@page/auth/useAuth";
import { accountFailure } from "@page/auth/web/accountFailure";
import { cloudConfig } from "@page/session/cloudConfig";
import { isFederated, isSingleSignOn } from "@page/session/isFederated";
import { appHistory } from "@page/state/appHistory";
import { currentUserId, isConnectedToCloud, isSSO } from "@page/state/appValues";
import { routes } from "@page/state/routes";
import { loadBaseConfigs } from "@page/state/workspaceDefaults";
import { useEffect, useRef, useState } from "react";
import { loadAccount } from "./loadAccount";
import { forgetPerson, takePerson } from "./signedInPerson";
import { useCloudEvents } from "./useCloudEvents";
import { useDesktopSession } from "./useDesktopSession";

const workspacesDelayMs = 1000;

export type Session = ReturnType<typeof useSession>;

/** Who is signed in, and what the window shows for it. */
export function useSession() {
  const { currentView, setCurrentView, checkAuth, getCurrentAuthenticatedUser, attemptSignInWithGoogle } = useAuth(
    cloudConfig,
    onCognitoUserAuthenticated,
  );
  const showWorkspacesSoon = useWayToWorkspaces(currentView);
  const [isLocalDBReady, setIsLocalDBReady] = useState(true);
  const [authUserSub, setAuthUserSub] = useState<string | null>(null);
  const [serverWorkspaces, setServerWorkspaces] = useState<string[]>([]);
  const [membershipsLoaded, setMembershipsLoaded] = useState(false);
  const [isFederatedSignInProgress, setFederatedSignInProgress] = useState(false);

  async function loadUserAndWorkspaces(sub: string) {
    const { userId, workspaceIds } = await loadAccount(sub);
    currentUserId(userId);
    setServerWorkspaces(workspaceIds);
    setMembershipsLoaded(true);
    accountFailure("");
  }

  function showSignIn() {
    setAuthUserSub(null);
    setCurrentView("auth");
  }

  /** Nobody has asked for this sign-in, so it says why it is there. */
  function returnToSignIn(error: unknown) {
    accountFailure((error as Error).message);
    showSignIn();
  }

  /** Fails only into the sign-in view. */
  async function postAuthenticationSetup(sub: string, isAzure = false) {
    try {
      console.info("Post-authentication setup starts");
      await takePerson(sub);
      setAuthUserSub(sub);
      isSSO(isAzure);
      await loadUserAndWorkspaces(sub);
      void loadBaseConfigs();
      setCurrentView("mainNav");
      console.info("Post-authentication setup complete, moving to mainNav.");
      showWorkspacesSoon();
    } catch (error) {
      console.error("Error during post-authentication setup:", error);
      returnToSignIn(error);
    }
  }

  async function onCognitoUserAuthenticated() {
    try {
      const { username, signInUserSession } = await getCurrentAuthenticatedUser();
      const sub = isFederated(username) ? signInUserSession?.idToken.payload.sub : username;
      if (!sub) throw new Error("The session names no user");
      await takePerson(sub);
      setAuthUserSub(sub);
      await loadUserAndWorkspaces(sub);
      isSSO(isSingleSignOn(username));
      setIsLocalDBReady(true);
      void loadBaseConfigs();
    } catch (error) {
      if (!isConnectedToCloud()) return console.info("Attempting to proceed offline");
      returnToSignIn(error);
      throw error;
    }
  }

  const desktopSession = useDesktopSession(currentView, {
    postAuthenticationSetup,
    showSignIn,
    onSessionChecked: () => setIsLocalDBReady(true),
  });
  useCloudEvents(attemptSignInWithGoogle, setFederatedSignInProgress, () => {
    const isSignedIn = currentView === "mainNav" && membershipsLoaded;
    // The session that is there could not be taken up without the network.
    if (!isSignedIn) void (isDesktopShell ? desktopSession.checkAgain() : checkAuth());
  });

  useEffect(() => {
    if (currentView !== "auth") return;
    setIsLocalDBReady(false);
    // The next sign-in may show the application for a moment before it is known whose it is.
    setAuthUserSub(null);
    forgetPerson();
  }, [currentView]);

  return {
    currentView,
    setCurrentView,
    isLocalDBReady,
    authUserSub,
    serverWorkspaces,
    membershipsLoaded,
    desktopSignInInProgress: desktopSession.isSigningIn,
    isFederatedSignInProgress,
    setFederatedSignInProgress,
    onCognitoUserAuthenticated,
  };
}

/** Leads to the workspaces a moment after each setup, unless the user has begun to work: a late one would end that. */
function useWayToWorkspaces(currentView: RootView) {
  const isAtWork = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    if (currentView !== "mainNav") return;
    const begin = () => {
      isAtWork.current = true;
    };
    for (const sign of ["pointerdown", "keydown"]) addEventListener(sign, begin, true);
    return () => {
      for (const sign of ["pointerdown", "keydown"]) removeEventListener(sign, begin, true);
      isAtWork.current = false;
      clearTimeout(timer.current);
    };
  }, [currentView]);

  return () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => isAtWork.current || appHistory.push(routes.workspaces), workspacesDelayMs);
  };
}
