import { useObservable } from "@kit/foundation/ObservableValue";
import { type DisplayedOption, SectionsProvider } from "@page/controls/sections/SectionsContext";
import { isConnectedToCloud, userType } from "@page/state/appValues";
import { appHistory } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRouteState } from "@page/state/useRouteState";
import { SettingsSectionsView } from "./SettingsSectionsView";
import { settingsSections } from "./settingsSections";

/** The screen on which AI engineers set up what agents use, and content administrators the topics. */
export function SettingsScreen() {
  const { sectionId, optId } = useRouteState().params;
  const { activeWorkspaceID } = useAppStateManager().state;
  const { getActiveWorkspace, isUserAIEngineer, handleSectionSelection } = useAppHelpers();
  const role = useObservable(userType);
  const isConnected = useObservable(isConnectedToCloud);
  const workspace = getActiveWorkspace();
  if (!sectionId || !workspace?.userID) return null;

  function followSection(section: string, option: DisplayedOption) {
    // On a phone the list of sections fills the screen.
    if (!section || section === "MAIN") return;
    handleSectionSelection(section, "settings");
    if (!activeWorkspaceID) return;
    const address = `/workspaces/${activeWorkspaceID}/settings/${section.toLowerCase()}`;
    appHistory.push(`${address}/${optionInAddress(section, option)}`);
  }

  return (
    <SectionsProvider
      optionsDataGenerator={() =>
        settingsSections({ isRoleKnown: role !== null, isAIEngineer: isUserAIEngineer(), isConnected })
      }
      defaultViewUID={sectionId.toUpperCase()}
      defaultOptionUID={optId}
      onDisplayedViewChanged={followSection}
    >
      <SettingsSectionsView />
    </SectionsProvider>
  );
}

function optionInAddress(section: string, option: DisplayedOption): string {
  const isEdited = section.includes("_EDIT");
  if (section !== "ROLES_SETTINGS" && !isEdited) return "";
  if (typeof option === "string") return option;
  return isEdited && option ? option.id : "";
}
