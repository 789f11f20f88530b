import { useObservable } from "@kit/foundation/ObservableValue";
import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import { useUser } from "@page/auth/userContext";
import { isKnownDeleted } from "@page/data/records";
import { isConnectedToCloud, userType } from "@page/state/appValues";
import { asksForSecondFactor } from "@page/state/asksForSecondFactor";
import { appHistory, Redirect, Route, useParams } from "@page/state/Routing";
import { routes } from "@page/state/routes";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { type ComponentType, type ReactNode, useEffect } from "react";

interface ScreenRoute {
  path: string;
  component: ComponentType;
}

type Rights = Pick<ReturnType<typeof useAppHelpers>, "isUserAdmin" | "isUserAIEngineer" | "isUserContentAdmin">;
type RightsTest = (user: Rights, sectionId?: string) => boolean;

/**
 * Makes a route to a screen of a workspace. Only members may open it, and of these only those who pass `isOpenTo`, if
 * it is given.
 */
function guardedRoute(isOpenTo?: RightsTest) {
  return ({ component: Screen, ...route }: ScreenRoute) => (
    <Route {...route}>
      <Entrance isOpenTo={isOpenTo}>
        <Screen />
      </Entrance>
    </Route>
  );
}

export const WorkspaceRoute = guardedRoute();
export const AdminRouteGuard = guardedRoute((user) => user.isUserAdmin());
export const AiEngineerRouteGuard = guardedRoute((user) => user.isUserAIEngineer());
export const BatchJobsRoute = AiEngineerRouteGuard;

const topicSections = ["topic", "topic_new", "topic_edit"];
export const SettingsRouteGuard = guardedRoute(
  (user, sectionId = "") => user.isUserAIEngineer() || (topicSections.includes(sectionId) && user.isUserContentAdmin()),
);

/** Shows the screen only once it is certain that the user may see it. */
function Entrance({ isOpenTo, children }: { isOpenTo?: RightsTest; children: ReactNode }) {
  const { workspaceId, sectionId } = useParams();
  const { workspaces, workspacesLoading, activeWorkspaceID } = useAppStateManager().state;
  const { user } = useUser();
  const rights = useAppHelpers();
  const role = useObservable(userType);
  const isConnected = useObservable(isConnectedToCloud);
  const workspace = workspaces?.find(({ id }) => id === workspaceId);

  if (!workspaces) return isConnected || isOpenTo ? <LoadingOverlay caption="" /> : children;
  if (!workspace) {
    if (workspacesLoading) return <LoadingOverlay caption="" />;
    // The browser's Back may lead to a workspace that was deleted.
    return <Redirect to={isKnownDeleted(workspaceId ?? "") ? routes.workspaces : routes.accessDenied} />;
  }
  if (asksForSecondFactor(workspace, user)) return <Redirect to={routes.mfaRequired} />;
  // The main layout is about to make this workspace the active one.
  if (workspaceId !== activeWorkspaceID) return null;
  if (!isOpenTo) return children;
  if (!role) return <LoadingOverlay caption="" />;
  return isOpenTo(rights, sectionId) ? children : <Redirect to={routes.accessDenied} />;
}

const landingDelayMs = 500;

/** Leads from the workspace's own address to its first screen. */
export const WorkspaceLandingRoute = (route: { path: string }) => <WorkspaceRoute {...route} component={Landing} />;

function Landing() {
  const { getActiveWorkspace, isUserAdmin, isUserLoadedInWorkspace } = useAppHelpers();
  const role = useObservable(userType);
  const workspaceID = getActiveWorkspace()?.id;
  const isReady = !!role && isUserLoadedInWorkspace();
  const firstScreen = isUserAdmin() ? "dashboard/model" : "chats";

  useEffect(() => {
    if (!isReady || !workspaceID) return;
    const timer = setTimeout(() => appHistory.push(`/workspaces/${workspaceID}/${firstScreen}`), landingDelayMs);
    return () => clearTimeout(timer);
  }, [isReady, workspaceID, firstScreen]);
  return null;
}
