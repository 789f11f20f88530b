import type { IconKey } from "@kit/foundation/icons/icons";
import { routes } from "@page/state/routes";
import type { useAppHelpers } from "@page/state/useAppHelpers";
import type { RouteState } from "@page/state/useRouteState";

export type Rights = Pick<ReturnType<typeof useAppHelpers>, "isUserAdmin" | "isUserAIEngineer" | "isUserContentAdmin">;

export interface WorkspaceScreen {
  label: string;
  accessibilityLabel: string;
  icon: IconKey;
  /** The field of the route state that holds the address last opened on this screen. */
  memory?: keyof RouteState;
  /** The address to open at the first visit, relative to the workspace's own. */
  start: string | ((user: Rights) => string);
  /** The patterns of the addresses that belong to the screen. */
  patterns?: string[];
  /** Whether the user may open the screen. Without it every member may. */
  isOpenTo?: (user: Rights) => boolean;
  worksOffline?: boolean;
}

const admins = (user: Rights) => user.isUserAdmin();
export const engineers = (user: Rights) => user.isUserAIEngineer();
const engineersAndContentAdmins = (user: Rights) => user.isUserAIEngineer() || user.isUserContentAdmin();

/** The entries of the side menu in a workspace, from top to bottom. */
export const workspaceScreens: WorkspaceScreen[] = [
  {
    label: "Agents",
    accessibilityLabel: "ChatRoute",
    icon: "taskAgent",
    memory: "lastChatOpened",
    start: "chats",
    patterns: [routes.chats],
    worksOffline: true,
  },
  {
    label: "Content generation",
    accessibilityLabel: "GNRoute",
    icon: "writer",
    memory: "lastGNdocumentOpened",
    start: "generator",
    patterns: [routes.generator],
  },
  {
    label: "Reading comprehension",
    accessibilityLabel: "RCRoute",
    icon: "ba",
    memory: "lastRCdocumentOpened",
    start: "answerer",
    patterns: [routes.answerer],
  },
  { label: "Sentiment reviewer", accessibilityLabel: "NLPRoute", icon: "trainingLog", start: "nlp" },
  {
    label: "Knowledge hub",
    accessibilityLabel: "MRCRoute",
    icon: "notes",
    memory: "lastMRCdocumentOpened",
    start: "mrc_contents",
    patterns: [routes.mrc_contents],
    isOpenTo: engineersAndContentAdmins,
  },
  {
    label: "Settings",
    accessibilityLabel: "SettingsRoute",
    icon: "settings",
    memory: "lastSettingsTabOpened",
    start: (user) => (user.isUserAIEngineer() ? "settings/roles_settings" : "settings/topic"),
    patterns: [routes.settings],
    isOpenTo: engineersAndContentAdmins,
    worksOffline: true,
  },
  {
    label: "Admin",
    accessibilityLabel: "AdminRoute",
    icon: "admin",
    memory: "lastAdminTabOpened",
    start: "admin/workspace_settings",
    patterns: [routes.admin],
    isOpenTo: admins,
    worksOffline: true,
  },
];

/** The entries under "Advanced". */
export const advancedScreens: WorkspaceScreen[] = [
  {
    label: "Dashboard",
    accessibilityLabel: "DashboardRoute",
    icon: "dashboard",
    memory: "lastDashboardTabOpened",
    start: "dashboard/model",
    patterns: [routes.dashboard],
    isOpenTo: admins,
  },
  {
    label: "Documents",
    accessibilityLabel: "DocumentsRoute",
    icon: "trainAI",
    memory: "lastDocumentsTabOpened",
    start: "documents/cn",
    patterns: [routes.documents, routes.gn_training, "/workspaces/:workspaceId/nlp/:documentId"],
    isOpenTo: engineers,
  },
  {
    label: "Fine-tuning",
    accessibilityLabel: "TrainingRoute",
    icon: "slidersH",
    memory: "lastTrainingTabOpened",
    start: "training/cn",
    patterns: [routes.training],
    isOpenTo: engineers,
  },
  {
    label: "Benchmarks",
    accessibilityLabel: "batchRoute",
    icon: "benchmark",
    memory: "lastBatchTabOpened",
    start: "batch/gn",
    patterns: [routes.batch],
    isOpenTo: engineers,
  },
  {
    label: "Arena",
    accessibilityLabel: "ArenaRoute",
    icon: "arena",
    start: "arena",
    patterns: [routes.arena, routes.arenaLeaderboard],
    isOpenTo: admins,
  },
];
