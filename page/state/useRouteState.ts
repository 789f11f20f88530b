import { useEffect, useState } from "react";
import type { AppState } from "./AppState";
import { forgetRefusedPath, rememberPath } from "./lastPath";
import { appHistory, buildPath, matchPath, type RouteMatch, useLocation } from "./Routing";
import { type RouteName, routes } from "./routes";
import { useAppStateManager } from "./useAppStateManager";

/** The address that was last opened on each screen. It is forgotten when the user leaves the workspaces. */
interface RouteMemory {
  lastNLPdocumentOpened?: string;
  lastRCdocumentOpened?: string;
  lastChatOpened: string;
  lastMRCdocumentOpened?: string;
  lastDashboardTabOpened?: string;
  lastGNdocumentOpened?: string;
  lastDocumentsTabOpened: string;
  lastTrainingTabOpened: string;
  lastBatchTabOpened: string;
  lastSettingsTabOpened: string;
  lastProfileTabOpened: string;
  lastAdminTabOpened: string;
}

export interface RouteState extends RouteMemory {
  params: Record<string, string | undefined>;
  /** The whole match. Its `path` is the pattern. */
  path: Partial<RouteMatch>;
  /** The help page that belongs to the route. */
  section?: string;
  isInWorkspace: boolean;
}

export const initialRouteState: RouteState = {
  params: {},
  path: {},
  isInWorkspace: false,
  lastChatOpened: "",
  lastDocumentsTabOpened: "",
  lastTrainingTabOpened: "",
  lastBatchTabOpened: "",
  lastSettingsTabOpened: "",
  lastProfileTabOpened: "",
  lastAdminTabOpened: "",
};

const memories: { [Name in RouteName]?: keyof RouteMemory } = {
  nlp: "lastNLPdocumentOpened",
  answerer: "lastRCdocumentOpened",
  chats: "lastChatOpened",
  mrc_contents: "lastMRCdocumentOpened",
  dashboard: "lastDashboardTabOpened",
  generator: "lastGNdocumentOpened",
  documents: "lastDocumentsTabOpened",
  training: "lastTrainingTabOpened",
  batch: "lastBatchTabOpened",
  settings: "lastSettingsTabOpened",
  profile: "lastProfileTabOpened",
  admin: "lastAdminTabOpened",
};

/** The help page of each route. Routes with tabs or sections have one for each of these. */
const helpPages: { [Name in RouteName]?: string | Record<string, string> } = {
  workspaces: "WORKSPACES_GENERAL",
  answerer: "RC_PARSER",
  mrc_contents: "MRC_DOCUMENTS",
  generator: "GN_DOCUMENTS",
  chats: "CHATS",
  nlp: "NLP_PARSER",
  dashboard: { 0: "DASHBOARD_MODEL", 1: "DASHBOARD_COST" },
  documents: { 0: "NLP_DOCUMENTS", 1: "RC_DOCUMENTS" },
  training: { 0: "NLP_TRAINING", 1: "RC_TRAINING" },
  settings: {
    WORKSPACE_SETTINGS: "SETTINGS_GENERAL",
    INTENT: "SETTINGS_INTENT",
    NER: "SETTINGS_NER",
    TOPIC: "SETTINGS_TOPIC",
    TRAINING: "SETTINGS_TRAINING",
  },
  profile: { PROFILE_SETTINGS: "PROFILE_GENERAL", NLP: "PROFILE_ANALYSIS" },
  admin: { API_INTEGRATION: "ADMIN_API", LOGS: "ADMIN_LOGS" },
};

/** The addresses to which the guards send somebody who may not see a screen. */
const refusals = new Set<string>([routes.accessDenied, routes.mfaRequired]);

const outsideWorkspaces = new Set<RouteName>(["profile", "workspaces", "error", "accessDenied"]);

type StoreFields = Pick<AppState, "appTabSelection" | "activeWorkspaceID">;

/** The route state after this address was opened. */
export function followRoute(held: RouteState, url: string, store: StoreFields): RouteState {
  const next = { ...held };
  let matched = false;
  for (const [name, pattern] of Object.entries(routes) as [RouteName, string][]) {
    const match = matchPath(url, pattern);
    if (!match) continue;
    matched = true;
    next.params = match.params;
    next.path = match;
    next.section = helpPageOf(name, store.appTabSelection);
    next.isInWorkspace = !outsideWorkspaces.has(name);
    const memory = memories[name];
    if (memory && (name !== "documents" || store.activeWorkspaceID)) next[memory] = url;
  }
  if (!matched) return held;
  return held.isInWorkspace && !next.isInWorkspace ? initialRouteState : next;
}

function helpPageOf(name: RouteName, tabs: AppState["appTabSelection"]) {
  const pages = helpPages[name];
  if (typeof pages !== "object") return pages;
  return pages[String(tabs.find(({ key }) => key === name)?.lastIndex)];
}

/** The current route. Each view that calls this keeps its own memory of the addresses that were opened. */
export function useRouteState() {
  const url = useLocation();
  const { appTabSelection, activeWorkspaceID } = useAppStateManager().state;
  const [followed, setFollowed] = useState({ url: "", appTabSelection, routeState: initialRouteState });
  let { routeState } = followed;
  if (followed.url !== url || followed.appTabSelection !== appTabSelection) {
    routeState = followRoute(routeState, url, { appTabSelection, activeWorkspaceID });
    setFollowed({ url, appTabSelection, routeState });
  }

  const { path, isInWorkspace } = routeState;
  useEffect(() => {
    if (refusals.has(url)) return forgetRefusedPath();
    if (!isInWorkspace || path.url !== url) return;
    rememberPath({ workspaceid: path.params?.workspaceId ?? activeWorkspaceID, path: url });
  }, [path, url, isInWorkspace, activeWorkspaceID]);

  return {
    ...routeState,
    /** Opens the current route with these parameters instead of the present ones. */
    updatePath: (params: Record<string, string | undefined>) => appHistory.push(buildPath(path.path ?? "", params)),
  };
}
