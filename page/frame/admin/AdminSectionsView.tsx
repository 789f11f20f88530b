import { lazyNamed } from "@kit/foundation/lazyNamed";
import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import { type SectionOption, useSections } from "@page/controls/sections/SectionsContext";
import { useRouteState } from "@page/state/useRouteState";
import { type ComponentType, Suspense, useEffect } from "react";

interface AdminSection {
  label: string;
  /** Loaded when it is first shown. */
  view: ComponentType;
}

const sections: Record<string, AdminSection> = {
  WORKSPACE_SETTINGS: {
    label: "General settings",
    view: lazyNamed(() => import("@page/admin/sections/WorkspaceSettingsContainer"), "WorkspaceSettingsContainer"),
  },
  USERS: {
    label: "User management",
    view: lazyNamed(() => import("@page/admin/members/WorkspaceMembersContainer"), "WorkspaceMembersContainer"),
  },
  HUMAN_FEEDBACK: {
    label: "Human feedback",
    view: lazyNamed(() => import("@page/evaluation/feedback/HumanFeedbackSection"), "HumanFeedbackSection"),
  },
  API_INTEGRATION: {
    label: "API integration",
    view: lazyNamed(() => import("@page/admin/sections/ApiIntegrationSection"), "ApiIntegrationSection"),
  },
  CHARTING: {
    label: "Charting settings",
    view: lazyNamed(() => import("@page/admin/sections/ChartingPaletteSection"), "ChartingPaletteSection"),
  },
  EMBEDDING: {
    label: "Embeddings settings",
    view: lazyNamed(() => import("@page/admin/sections/EmbeddingsSettingsSection"), "EmbeddingsSettingsSection"),
  },
  NOTIFICATIONS: {
    label: "Notifications",
    view: lazyNamed(() => import("@page/admin/sections/NotificationSettingsSection"), "NotificationSettingsSection"),
  },
  SSO: {
    label: "Single sign-on",
    view: lazyNamed(() => import("@page/admin/sections/SSOSettingsSection"), "SSOSettingsSection"),
  },
  LOGS: { label: "Logs", view: lazyNamed(() => import("@page/admin/logs/LogsContainer"), "LogsContainer") },
};

export const adminSections: SectionOption[] = Object.entries(sections).map(([uid, { label }]) => ({
  uid,
  label,
  isNavigation: true,
  subOptions: [],
  supportVisible: uid === "WORKSPACE_SETTINGS",
}));

export function AdminSectionsView() {
  const { sectionId } = useRouteState().params;
  const { setDisplayedView, viewRenderer } = useSections();

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another address opens another section
  useEffect(() => {
    if (sectionId) setDisplayedView(sectionId.toUpperCase());
  }, [sectionId]);

  return viewRenderer((section) => {
    const View = sections[section]?.view;
    return (
      View && (
        <Suspense fallback={<LoadingOverlay caption="" />}>
          <View />
        </Suspense>
      )
    );
  });
}
