import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { AppSecureTextInput } from "@kit/fields/text/AppSecureTextInput";
import { useTheme } from "@kit/foundation/theme/theme";
import { HorizontalSeparator } from "@kit/layout/HorizontalSeparator";
import type { SignedInUser } from "@page/auth/userContext";
import { ChoiceModal } from "@page/controls/ChoiceModal";
import { CopyableValueField } from "@page/controls/CopyableValueField";
import type { onboardingData } from "@page/state/formDefinitions";
import { useState } from "react";
import { RemovalButton } from "../RemovalButton";
import { ProfilePhoto } from "./ProfilePhoto";
import css from "./profile.module.css";
import { SavedTextField } from "./SavedTextField";
import { SecondFactorSettings } from "./SecondFactorSettings";
import type { UserUpdate } from "./useUserUpdate";

interface ProfileSettingsViewProps {
  user: SignedInUser;
  handleUserUpdate: UserUpdate;
  onboardingData: Pick<typeof onboardingData, "theme">;
  handleUserDeletion: () => void;
  isDeleting: boolean;
}

export function ProfileSettingsView(props: ProfileSettingsViewProps) {
  const { user, handleUserUpdate, onboardingData, handleUserDeletion, isDeleting } = props;
  const { mode, setMode } = useTheme();
  const [isAskingToDelete, setIsAskingToDelete] = useState(false);
  if (!user.id) return null;

  async function chooseTheme(theme: string) {
    setMode(theme);
    if (!(await handleUserUpdate("theme", theme))) setMode(mode);
  }

  return (
    <div className={css.section}>
      <ProfilePhoto image={user.image} handleUserUpdate={handleUserUpdate} />
      <CopyableValueField
        title="Account ID"
        value={user.id}
        showSimpleText
        wrapperStyle={{ alignItems: "flex-start", marginLeft: 10 }}
        simpleTextStyle={{ fontWeight: "normal" }}
      />
      <SavedTextField
        label="Name"
        isMandatory
        storedText={user.username ?? ""}
        save={(name) => handleUserUpdate("username", name)}
      />
      <AppSecureTextInput label="Email" showTextInputLabel isEditEnabled={false} initialValue={user.user_email} />
      <AppDropDown
        label="Theme"
        showTextInputLabel
        isElevated={false}
        items={onboardingData.theme.fieldOptions}
        propertyLabel="internalTitle"
        propertyValue="id"
        placeholder={onboardingData.theme.fieldPlaceholder}
        selectedValue={mode}
        onValueChange={(theme) => void chooseTheme(theme)}
      />
      <SecondFactorSettings user={user} handleUserUpdate={handleUserUpdate} />
      <HorizontalSeparator text="or" separatorContainer={{ marginTop: 30 }} />
      <RemovalButton
        title="Permanently delete account"
        isDisabled={isDeleting}
        onPress={() => setIsAskingToDelete(true)}
      />
      <ChoiceModal
        showChoice={isAskingToDelete}
        setShowChoice={setIsAskingToDelete}
        caption="You are about to delete your account. This action cannot be undone."
        subCaption="Are you sure you want to delete your account and all the workspaces where this account is Admin?"
        confirmCaption="Click 'Confirm' to permanently delete your account"
        cancelCaption="Click 'Cancel' to abort"
        onConfirmButtonPress={() => {
          setIsAskingToDelete(false);
          handleUserDeletion();
        }}
        onCancelButtonPress={() => setIsAskingToDelete(false)}
      />
    </div>
  );
}
