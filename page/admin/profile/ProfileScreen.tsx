import type { RootView } from "@page/auth/useAuth";
import { SectionsProvider } from "@page/controls/sections/SectionsContext";
import { appHistory } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useRouteState } from "@page/state/useRouteState";
import { ProfileSectionsView } from "./ProfileSectionsView";
import { useRecordOnReturn } from "./useRecordOnReturn";
import { useUserUpdate } from "./useUserUpdate";

const sections = [
  { uid: "PROFILE_SETTINGS", label: "Profile settings", isNavigation: true, subOptions: [] },
  { uid: "NLP", label: "User preferences", isNavigation: true, subOptions: [] },
];

/** The account of the signed-in user, which belongs to no workspace. */
export function ProfileScreen({ setCurrentView }: { setCurrentView(view: RootView): void }) {
  const { sectionId } = useRouteState().params;
  const { handleSectionSelection } = useAppHelpers();
  const handleUserUpdate = useUserUpdate();
  useRecordOnReturn();
  if (!sectionId) return null;

  function followSection(section: string) {
    // On a phone the list of sections fills the screen.
    if (section === "MAIN") return;
    handleSectionSelection(section, "profile");
    appHistory.push(`/profile/${section.toLowerCase()}`);
  }

  return (
    <SectionsProvider
      optionsDataGenerator={() => sections}
      defaultViewUID={sectionId.toUpperCase()}
      onDisplayedViewChanged={followSection}
    >
      <ProfileSectionsView
        handleUserUpdate={handleUserUpdate}
        setCurrentView={setCurrentView}
        clearCache={() => location.reload()}
      />
    </SectionsProvider>
  );
}
