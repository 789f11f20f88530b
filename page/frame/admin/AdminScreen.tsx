import { SectionsProvider } from "@page/controls/sections/SectionsContext";
import { appHistory } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRouteState } from "@page/state/useRouteState";
import { AdminSectionsView, adminSections } from "./AdminSectionsView";

/** The screen on which administrators configure the workspace. */
export function AdminScreen() {
  const { sectionId } = useRouteState().params;
  const { activeWorkspaceID } = useAppStateManager().state;
  const { isUserAdmin, handleSectionSelection } = useAppHelpers();
  if (!sectionId || !isUserAdmin()) return null;

  function followSection(section: string) {
    // On a phone the list of sections fills the screen.
    if (!section || section === "MAIN") return;
    handleSectionSelection(section, "admin");
    if (activeWorkspaceID) appHistory.push(`/workspaces/${activeWorkspaceID}/admin/${section.toLowerCase()}`);
  }

  return (
    <SectionsProvider
      sectionsWidth="100%"
      optionsDataGenerator={() => adminSections}
      defaultViewUID={sectionId.toUpperCase()}
      onDisplayedViewChanged={followSection}
    >
      <AdminSectionsView />
    </SectionsProvider>
  );
}
