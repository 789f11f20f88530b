import { LoadingOverlay } from "@kit/controls/LoadingOverlay";
import { ToastProvider } from "@kit/display/toast/ToastProvider";
import { notificationConfig } from "@kit/display/toast/toastSettings";
import { AppProvider } from "@kit/foundation/appState";
import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { lazyNamed } from "@kit/foundation/lazyNamed";
import { ThemeManager } from "@kit/foundation/theme/theme";
import { registerTexts } from "@kit/text/translation";
import { UserProvider } from "@page/auth/userContext";
import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { appStateReducer, initialAppState } from "@page/state/AppState";
import { desktopAppPath, isConnectedToCloud } from "@page/state/appValues";
import { Suspense, useEffect, useMemo, useReducer } from "react";
import { AppRootContext } from "./AppRootContext";
import { ScreenFailure } from "./ScreenFailure";
import { BrowserLoginScreen } from "./session/BrowserLoginScreen";
import { type Session, useSession } from "./session/useSession";
import { NotificationProvider } from "./support/NotificationProvider";

const AppContainer = lazyNamed(() => withTexts(import("./AppContainer")), "AppContainer");
const AppRoutes = lazyNamed(() => import("./AppRoutes"), "AppRoutes");
const OfflineChat = lazyNamed(() => withTexts(import("./OfflineChat")), "OfflineChat");
const ProviderLoginScreen = lazyNamed(
  () => withTexts(import("@page/auth/web/ProviderLoginScreen")),
  "ProviderLoginScreen",
);

/** The first view has to be there at once and needs one text. */
registerTexts("en", { loadingAppCaption: "Loading Velquora" });

async function withTexts<Module>(loading: Promise<Module>) {
  const { registerPageTexts } = await import("@page/state/texts/registerPageTexts");
  registerPageTexts();
  return loading;
}

/** The whole page: what every screen relies on, and in it what the session asks for. */
export function AppRoot() {
  const session = useSession();
  const { setCurrentView } = session;
  const rootContext = useMemo(() => ({ setCurrentView }), [setCurrentView]);
  useEffect(() => {
    globalThis.desktopBridge?.on("app-path", (folder) => desktopAppPath(folder));
    globalThis.desktopBridge?.getPath();
    // They arrive while the session is being checked.
    AppContainer.preload();
    AppRoutes.preload();
  }, []);
  return (
    <AppRootContext value={rootContext}>
      <NotificationProvider>
        <ThemeManager>
          <ToastProvider {...notificationConfig}>
            <AppProvider initialState={initialAppState} appReducer={appStateReducer} envConfig={EnvironmentConfig}>
              <UserProvider>
                <ScreenFailure address={session.currentView}>
                  <View {...session} />
                </ScreenFailure>
              </UserProvider>
            </AppProvider>
          </ToastProvider>
        </ThemeManager>
      </NotificationProvider>
    </AppRootContext>
  );
}

/** What the session asks for. */
function View(session: Session) {
  const { currentView, setCurrentView, isLocalDBReady, authUserSub } = session;
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const isLoading =
    currentView === "initializing" ||
    (isDesktopShell && session.desktopSignInInProgress) ||
    (!isLocalDBReady && currentView !== "auth");

  if (currentView === "auth") {
    if (isLoading) return <LoadingOverlay />;
    if (isDesktopShell) return <BrowserLoginScreen />;
    return (
      <Suspense fallback={<LoadingOverlay caption="Loading..." />}>
        <ProviderLoginScreen
          isFederatedSignInProgress={session.isFederatedSignInProgress}
          setFederatedSignInProgress={session.setFederatedSignInProgress}
          setCurrentView={setCurrentView}
          onCognitoUserAuthenticated={session.onCognitoUserAuthenticated}
        />
      </Suspense>
    );
  }

  const isSignedIn = currentView === "mainNav" && !!authUserSub && session.membershipsLoaded;
  if (!isSignedIn) return <LoadingOverlay />;
  return (
    <Suspense fallback={<LoadingOverlay />}>
      {isLoading && <LoadingOverlay />}
      {/* Read and not followed: a short loss of network must not take an open editor away. */}
      {isConnectedToCloud() ? (
        <AppContainer isLocalDBReady={isLocalDBReady} authUserSub={authUserSub} currentView={currentView}>
          <Suspense>
            <AppRoutes setCurrentView={setCurrentView} currentView={currentView} />
          </Suspense>
        </AppContainer>
      ) : (
        <OfflineChat onConnected={redraw} />
      )}
    </Suspense>
  );
}
