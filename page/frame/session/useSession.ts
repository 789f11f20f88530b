import { signInReason } from "@page/auth/signInReason";
import { type RootView, useAuth } from "@page/auth/useAuth";
import { cloudConfig } from "@page/session/cloudConfig";
import { isFederated, isSingleSignOn } from "@page/session/isFederated";
import { noteAbsence, takePerson } from "@page/session/pagePerson";
import { endWaits, untilKnown } from "@page/session/untilKnown";
import { appHistory } from "@page/state/appHistory";
import { currentUserId, isSSO } from "@page/state/appValues";
import { routes } from "@page/state/routes";
import { useCallback, useEffect, useRef, useState } from "react";
import { forgetPerson } from "./signedInPerson";
import { useCloudEvents } from "./useCloudEvents";
import { useDesktopSession } from "./useDesktopSession";

const workspacesDelayMs = 1000;

export type Session = ReturnType<typeof useSession>;

/** Who is signed in, and which view the window shows for that. */
export function useSession() {
  const {
    currentView,
    setCurrentView: showView,
    getCurrentAuthenticatedUser,
    attemptSignInWithGoogle,
  } = useAuth(cloudConfig, onCognitoUserAuthenticated);
  const showWorkspacesSoon = useWayToWorkspaces(currentView);
  const [isLocalDBReady, setIsLocalDBReady] = useState(true);
  const [authUserSub, setAuthUserSub] = useState<string | null>(null);
  const [serverWorkspaces, setServerWorkspaces] = useState<string[]>([]);
  const [membershipsLoaded, setMembershipsLoaded] = useState(false);
  const [isFederatedSignInProgress, setFederatedSignInProgress] = useState(false);
  /**
   * Whether the application is mounted. It stays so under the sign-in when a session has ended by itself, and the same
   * person then finds the screens as they were.
   */
  const hasApplication = currentView !== "initializing" && !!authUserSub && membershipsLoaded;

  /** Rejects only when the platform doesn't know the account. Otherwise it waits until the platform answers. */
  async function loadUserAndWorkspaces(sub: string) {
    const account = await untilKnown(async () => {
      const { loadAccount } = await import("./loadAccount");
      return loadAccount(sub);
    }, "Your account could not be loaded.");
    if (!account) throw new Error("The platform has no record of this user");
    currentUserId(account.userId);
    void account.workspaceIds.then(setServerWorkspaces, nothing);
    setMembershipsLoaded(true);
    signInReason("");
  }

  function showSignIn(reason?: string) {
    endWaits();
    noteAbsence();
    if (reason) signInReason(reason);
    showView("auth");
  }

  const returnToSignIn = (error: unknown) =>
    showSignIn(`Your account could not be loaded: ${(error as Error).message}`);

  /** The setter that screens get. When somebody signs out, it also closes the application. */
  const setCurrentView = useCallback(
    (view: RootView) => {
      if (view === "auth") {
        signInReason("");
        setAuthUserSub(null);
      }
      showView(view);
    },
    [showView],
  );

  /** Never rejects: after a failure the sign-in view is shown. */
  async function postAuthenticationSetup(sub: string, isAzure = false) {
    try {
      console.info("Post-authentication setup starts");
      const isBack = await takePerson(sub);
      setAuthUserSub(sub);
      isSSO(isAzure);
      await loadUserAndWorkspaces(sub);
      void loadDefaults();
      showView("mainNav");
      console.info("Post-authentication setup complete, moving to mainNav.");
      if (!isBack) showWorkspacesSoon();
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
      void loadDefaults();
    } catch (error) {
      returnToSignIn(error);
      throw error;
    }
  }

  const desktopSignInInProgress = useDesktopSession(currentView, {
    postAuthenticationSetup,
    showSignIn,
    onSessionChecked: () => setIsLocalDBReady(true),
  });
  useCloudEvents({
    attemptSignInWithGoogle,
    setFederatedSignInProgress,
    onSessionEnd: showSignIn,
    onReturn: () => void onCognitoUserAuthenticated().then(() => showView("mainNav"), nothing),
  });

  useEffect(() => {
    if (currentView !== "auth") return;
    noteAbsence();
    forgetPerson();
  }, [currentView]);
  const isEmpty = currentView === "auth" && !hasApplication;
  useEffect(() => {
    if (isEmpty) setIsLocalDBReady(false);
  }, [isEmpty]);

  return {
    currentView,
    setCurrentView,
    isLocalDBReady,
    authUserSub,
    serverWorkspaces,
    hasApplication,
    desktopSignInInProgress,
    isFederatedSignInProgress,
    setFederatedSignInProgress,
    onCognitoUserAuthenticated,
  };
}

const nothing = () => {};

/** The defaults for new workspaces, which are loaded after the first paint. */
const loadDefaults = async () => (await import("@page/state/workspaceDefaults")).loadBaseConfigs();

/**
 * Opens the list of workspaces a moment after the sign-in. When the user has begun to work by then, nothing happens.
 */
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
