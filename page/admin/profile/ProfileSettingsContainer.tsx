import { useToast } from "@kit/windows/toast/ToastProvider";
import type { RootView } from "@page/auth/useAuth";
import { useUser } from "@page/auth/userContext";
import { useSinglePress } from "@page/controls/useSinglePress";
import { inTurn } from "@page/data/inTurn";
import { UserService } from "@page/data/services/UserService";
import { onboardingData } from "@page/state/formDefinitions";
import { useSignOut } from "@page/state/useSignOut";
import { ProfileSettingsView } from "./ProfileSettingsView";
import type { UserUpdate } from "./useUserUpdate";

/** The platform needs the session for this long to clean up after a deleted account. */
const signOutDelayMs = 2000;

interface ProfileSettingsContainerProps {
  handleUserUpdate: UserUpdate;
  setCurrentView(view: RootView): void;
}

export function ProfileSettingsContainer({ handleUserUpdate, setCurrentView }: ProfileSettingsContainerProps) {
  const { user } = useUser();
  const toast = useToast();
  const signOut = useSignOut(setCurrentView);
  const [handleUserDeletion, isDeleting] = useSinglePress(async () => {
    const id = user.id ?? "";
    try {
      await inTurn(id, async () => {
        const { data } = await UserService.getUser({ id });
        await UserService.permanentlyDeleteUser(id, data.getUser?._version);
      });
    } catch (error) {
      console.error("Error while deleting profile", error);
      toast.show("ProfileDeleteFailedCaption", { type: "danger" });
      return;
    }
    await new Promise((resolve) => setTimeout(resolve, signOutDelayMs));
    if (await signOut()) location.reload();
  });

  return (
    <ProfileSettingsView
      user={user}
      handleUserUpdate={handleUserUpdate}
      onboardingData={onboardingData}
      handleUserDeletion={handleUserDeletion}
      isDeleting={isDeleting}
    />
  );
}
