import { lazyNamed } from "@kit/foundation/lazyNamed";

// These are small and must work when nothing can be loaded, so they are part of the main file.
export { AccessDeniedPage, ErrorPage, MfaRequiredScreen, PageNotFound } from "./pages/globalPages";

/* The code of each screen is loaded when the screen is first opened. */

export const AdminScreen = lazyNamed(() => import("./admin/AdminScreen"), "AdminScreen");
export const AnswererScreen = lazyNamed(
  () => import("@page/training/documents/answerer/AnswererScreen"),
  "AnswererScreen",
);
export const ArenaLeaderboardContainer = lazyNamed(
  () => import("@page/evaluation/arena/leaderboard/ArenaLeaderboardContainer"),
  "ArenaLeaderboardContainer",
);
export const ArenaScreen = lazyNamed(() => import("@page/evaluation/arena/ArenaScreen"), "ArenaScreen");
export const BatchContainer = lazyNamed(() => import("@page/evaluation/runs/BatchContainer"), "BatchContainer");
export const ChatScreenContainer = lazyNamed(() => import("@page/chat/ChatScreenContainer"), "ChatScreenContainer");
export const ContentCreatorScreen = lazyNamed(
  () => import("@page/training/documents/generator/ContentCreatorScreen"),
  "ContentCreatorScreen",
);
export const DashboardContainer = lazyNamed(
  () => import("@page/admin/dashboard/DashboardContainer"),
  "DashboardContainer",
);
export const KnowledgeHubScreen = lazyNamed(
  () => import("@page/knowledge/hub/KnowledgeHubScreen"),
  "KnowledgeHubScreen",
);
export const NLPTrainerScreen = lazyNamed(
  () => import("@page/training/documents/parser/NLPTrainerScreen"),
  "NLPTrainerScreen",
);
export const ProfileScreen = lazyNamed(() => import("@page/admin/profile/ProfileScreen"), "ProfileScreen");
export const SettingsScreen = lazyNamed(() => import("./settings/SettingsScreen"), "SettingsScreen");
export const TrainingDataScreen = lazyNamed(
  () => import("@page/training/data/TrainingDataScreen"),
  "TrainingDataScreen",
);
export const TrainingScreen = lazyNamed(() => import("@page/training/jobs/TrainingScreen"), "TrainingScreen");
export const WorkspacesContainer = lazyNamed(
  () => import("@page/admin/workspaces/WorkspacesContainer"),
  "WorkspacesContainer",
);
