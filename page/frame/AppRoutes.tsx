import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import type { RootView } from "@page/auth/useAuth";
import { Redirect, Route, Switch, useLocation } from "@page/state/Routing";
import { routes } from "@page/state/routes";
import { Suspense } from "react";
import {
  AdminRouteGuard,
  AiEngineerRouteGuard,
  BatchJobsRoute,
  SettingsRouteGuard,
  WorkspaceLandingRoute,
  WorkspaceRoute,
} from "./routeGuards";
import { ScreenFailure } from "./ScreenFailure";
import * as screens from "./screens";

interface AppRoutesProps {
  currentView: RootView;
  setCurrentView(view: RootView): void;
}

/** Shows the screen of the current address. Of several routes that match, the first one decides. */
export function AppRoutes({ currentView, setCurrentView }: AppRoutesProps) {
  const address = useLocation();
  return (
    <ScreenFailure address={address}>
      <Suspense fallback={<LoadingOverlay caption="" />}>
        <Switch>
          <WorkspaceRoute path={routes.nlp} component={screens.NLPTrainerScreen} />
          <WorkspaceRoute path={routes.answerer} component={screens.AnswererScreen} />
          <WorkspaceRoute path={routes.mrc_contents} component={screens.KnowledgeHubScreen} />
          <WorkspaceRoute path={routes.generator} component={screens.ContentCreatorScreen} />
          <WorkspaceRoute path={routes.rc_training} component={screens.AnswererScreen} />
          <WorkspaceRoute path={routes.gn_training} component={screens.ContentCreatorScreen} />
          <AiEngineerRouteGuard path={routes.documents} component={screens.TrainingDataScreen} />
          <WorkspaceRoute path={routes.chats} component={screens.ChatScreenContainer} />
          <AiEngineerRouteGuard path={routes.training} component={screens.TrainingScreen} />
          <BatchJobsRoute path={routes.batch} component={screens.BatchContainer} />
          <Route path={routes.profile}>
            <screens.ProfileScreen setCurrentView={setCurrentView} />
          </Route>
          <Route path={routes.workspaces} component={screens.WorkspacesContainer} />
          <SettingsRouteGuard path={routes.settings} component={screens.SettingsScreen} />
          {["/", "/signUp", "/google_signup", "/code_confirmation/*"].map((path) => (
            <Route key={path} path={path}>
              {currentView !== "auth" && <Redirect to={routes.workspaces} />}
            </Route>
          ))}
          <AdminRouteGuard path={routes.dashboard} component={screens.DashboardContainer} />
          <AdminRouteGuard path={routes.arena} component={screens.ArenaScreen} />
          <AdminRouteGuard path={routes.arenaLeaderboard} component={screens.ArenaLeaderboardContainer} />
          <Route path={routes.accessDenied} component={screens.AccessDeniedPage} />
          <Route path={routes.mfaRequired} component={screens.MfaRequiredScreen} />
          <AdminRouteGuard path={routes.admin} component={screens.AdminScreen} />
          <Route path={routes.error} component={screens.ErrorPage} />
          <WorkspaceLandingRoute path={routes.landingPage} />
          <Route component={screens.PageNotFound} />
        </Switch>
      </Suspense>
    </ScreenFailure>
  );
}
