import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { lazyNamed } from "@kit/foundation/lazyNamed";
import { registerTexts } from "@kit/text/translation";
import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import { desktopAppPath, isConnectedToCloud } from "@page/state/appValues";
import { Suspense, useEffect, useMemo, useState } from "react";
import { AppRootContext } from "./AppRootContext";
import { PageProviders } from "./PageProviders";
import { ScreenFailure } from "./ScreenFailure";
import { type Session, useSession } from "./session/useSession";
import { Waiting } from "./Waiting";

const AppContainer = lazyNamed(() => withTexts(import("./AppContainer")), "AppContainer");
const AppRoutes = lazyNamed(() => import("./AppRoutes"), "AppRoutes");
const BrowserLoginScreen = lazyNamed(() => import("./session/BrowserLoginScreen"), "BrowserLoginScreen");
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
      <PageProviders>
        <ScreenFailure address={session.currentView}>
          <View {...session} />
        </ScreenFailure>
      </PageProviders>
    </AppRootContext>
  );
}

/** What the session asks for. */
function View(session: Session) {
  const { currentView, setCurrentView, isLocalDBReady, authUserSub } = session;
  const isLoading =
    currentView === "initializing" ||
    (isDesktopShell && session.desktopSignInInProgress) ||
    (!isLocalDBReady && currentView !== "auth");

  if (currentView === "auth") {
    if (isLoading) return <Waiting />;
    if (isDesktopShell) {
      return (
        <Suspense fallback={<LoadingOverlay />}>
          <BrowserLoginScreen />
        </Suspense>
      );
    }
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
  if (!isSignedIn) return <Waiting />;
  return (
    <Suspense fallback={<LoadingOverlay />}>
      {isLoading && <Waiting />}
      <Application {...session} />
    </Suspense>
  );
}

/** Without the network at its start it offers what works on this machine alone. */
function Application({ currentView, setCurrentView, isLocalDBReady, authUserSub }: Session) {
  // Decided once: a short loss of network must not take an open editor away.
  const [isOffline, setIsOffline] = useState(() => !isConnectedToCloud());
  if (isOffline) return <OfflineChat onConnected={() => setIsOffline(false)} />;
  return (
    <AppContainer isLocalDBReady={isLocalDBReady} authUserSub={authUserSub} currentView={currentView}>
      <Suspense>
        <AppRoutes setCurrentView={setCurrentView} currentView={currentView} />
      </Suspense>
    </AppContainer>
  );
}
