import { lazyNamed } from "@kit/foundation/lazyNamed";
import type { RootView } from "@page/auth/useAuth";
import type { ReactNode } from "react";
import { PlaceholderScreen } from "./PlaceholderScreen";

// Small, and needed also when nothing can be loaded.
export { AccessDeniedPage, ErrorPage, MfaRequiredScreen, PageNotFound } from "./pages/globalPages";

/* Each screen comes in a chunk of its own, when its address is opened for the first time. */

export const AdminScreen = lazyNamed(() => import("./admin/AdminScreen"), "AdminScreen");
export const AnswererScreen = PlaceholderScreen;
export const ArenaLeaderboardContainer = PlaceholderScreen;
export const ArenaScreen = PlaceholderScreen;
export const BatchContainer = PlaceholderScreen;
export const ChatScreenContainer = lazyNamed(() => import("@page/chat/ChatScreenContainer"), "ChatScreenContainer");
export const ContentCreatorScreen = PlaceholderScreen;
export const DashboardContainer = PlaceholderScreen;
export const KnowledgeHubScreen = lazyNamed(
  () => import("@page/knowledge/hub/KnowledgeHubScreen"),
  "KnowledgeHubScreen",
);
export const NLPTrainerScreen = PlaceholderScreen;
export const ProfileScreen: (props: { setCurrentView(view: RootView): void }) => ReactNode = PlaceholderScreen;
export const SettingsScreen = lazyNamed(() => import("./settings/SettingsScreen"), "SettingsScreen");
export const TrainingDataScreen = PlaceholderScreen;
export const TrainingScreen = lazyNamed(() => import("@page/training/jobs/TrainingScreen"), "TrainingScreen");
export const WorkspacesContainer = lazyNamed(
  () => import("@page/admin/workspaces/WorkspacesContainer"),
  "WorkspacesContainer",
);
