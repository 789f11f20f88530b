import type { RootView } from "@page/auth/useAuth";
import { useSections } from "@page/controls/sections/SectionsContext";
import { availableLanguages } from "@page/state/appSettings";
import { useRouteState } from "@page/state/useRouteState";
import { useEffect } from "react";
import { ProfileSettingsContainer } from "./ProfileSettingsContainer";
import { UserPreferencesForm } from "./UserPreferencesForm";
import type { UserUpdate } from "./useUserUpdate";

interface ProfileSectionsViewProps {
  handleUserUpdate: UserUpdate;
  setCurrentView(view: RootView): void;
  clearCache: () => void;
}

export function ProfileSectionsView({ handleUserUpdate, setCurrentView, clearCache }: ProfileSectionsViewProps) {
  const { sectionId } = useRouteState().params;
  const { setDisplayedView, viewRenderer } = useSections();

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another address opens another section
  useEffect(() => {
    if (sectionId) setDisplayedView(sectionId.toUpperCase());
  }, [sectionId]);

  return viewRenderer((section) => {
    if (section === "PROFILE_SETTINGS") {
      return <ProfileSettingsContainer handleUserUpdate={handleUserUpdate} setCurrentView={setCurrentView} />;
    }
    return (
      section === "NLP" && (
        <UserPreferencesForm
          handleUserUpdate={handleUserUpdate}
          clearCache={clearCache}
          languagesData={availableLanguages}
        />
      )
    );
  });
}
