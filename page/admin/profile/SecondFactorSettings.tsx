import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { AppText } from "@kit/text/AppText";
import { useToast } from "@kit/windows/toast/ToastProvider";
import type { SignedInUser } from "@page/auth/userContext";
import { MFASetup } from "@page/auth/web/MFASetup";
import { ActionButton } from "@page/controls/ActionButton";
import { SmallModal } from "@page/controls/SmallModal";
import { Auth } from "@page/session/Auth";
import { webAppAddress } from "@page/session/webAppAddress";
import { useEffect, useState } from "react";
import css from "./profile.module.css";
import type { UserUpdate } from "./useUserUpdate";

interface SecondFactorSettingsProps {
  user: SignedInUser;
  handleUserUpdate: UserUpdate;
}

/** Turns the second factor of the sign-in on and off. The desktop program opens the browser for it. */
export const SecondFactorSettings = isDesktopShell ? BrowserSettings : OwnSettings;

const openProfileInBrowser = () => globalThis.desktopBridge?.openUrlOnWeb(webAppAddress("/profile/profile_settings"));

function BrowserSettings({ user }: SecondFactorSettingsProps) {
  const isOn = user.isMFAEnabled === true;
  return (
    <div className={css.factor}>
      {isOn ? <DisableButton onPress={openProfileInBrowser} /> : <EnableButton onPress={openProfileInBrowser} />}
      <AppText preventTranslation color="var(--darkGrey)">
        {isOn ? "MFA will be managed in your browser" : "MFA will be set up in your browser"}
      </AppText>
    </div>
  );
}

function OwnSettings({ user, handleUserUpdate }: SecondFactorSettingsProps) {
  const toast = useToast();
  const [isOn, setIsOn] = useState(user.isMFAEnabled === true);
  const [isSettingUp, setIsSettingUp] = useState(false);
  const [isBusy, setIsBusy] = useState(false);
  const tell = (text: string, type: "success" | "danger") => toast.show(text, { placement: "top", type });

  // biome-ignore lint/correctness/useExhaustiveDependencies: the setting is read again when the record changes
  useEffect(() => {
    let isLate = false;
    readStatus().then((status) => isLate || setIsOn(status));
    return () => {
      isLate = true;
    };
  }, [user.isMFAEnabled]);

  async function disable() {
    setIsBusy(true);
    try {
      await Auth.setPreferredMFA("NOMFA");
      setIsOn(false);
      void handleUserUpdate("isMFAEnabled", false);
      tell("Two-factor authentication has been disabled", "success");
    } catch (error) {
      console.error("Error disabling MFA", error);
      tell(`Failed to disable two-factor authentication. ${(error as Error).message}`, "danger");
    } finally {
      setIsBusy(false);
    }
  }

  function finishSetup(isSuccessful: boolean) {
    if (!isSuccessful) return;
    setIsOn(true);
    setIsSettingUp(false);
    void handleUserUpdate("isMFAEnabled", true);
    tell("Two-factor authentication has been successfully enabled!", "success");
  }

  return (
    <div className={css.factor}>
      {isOn ? (
        <DisableButton isDisabled={isBusy} onPress={() => void disable()} />
      ) : (
        <EnableButton onPress={() => setIsSettingUp(true)} />
      )}
      <SmallModal
        isModalOpen={isSettingUp}
        setIsModalOpen={setIsSettingUp}
        modalTitle="Two-Factor Authentication Setup"
        height="auto"
        modalInnerContentStyle={{ alignItems: "center", padding: 30 }}
      >
        <MFASetup
          onMFASetupComplete={finishSetup}
          onCancel={() => setIsSettingUp(false)}
          isAsyncProcessInProgress={isBusy}
          setIsAsyncProcessInProgress={setIsBusy}
        />
      </SmallModal>
    </div>
  );
}

async function readStatus() {
  try {
    return (await Auth.getPreferredMFA()) === "SOFTWARE_TOKEN_MFA";
  } catch (error) {
    console.error("Error checking MFA status", error);
    return false;
  }
}

/** Shows the whole title. */
const asWideAsNeeded = { maxWidth: "none", marginLeft: 0 };

const EnableButton = (props: { onPress: () => void }) => (
  <ActionButton
    title="Enable Two-Factor Authentication"
    isSecondary
    fontColor="var(--primary_text)"
    style={asWideAsNeeded}
    {...props}
  />
);

const DisableButton = (props: { onPress: () => void; isDisabled?: boolean }) => (
  <ActionButton
    title="Disable Two-Factor Authentication"
    isDeletion
    fontColor="var(--orange)"
    style={asWideAsNeeded}
    {...props}
  />
);
