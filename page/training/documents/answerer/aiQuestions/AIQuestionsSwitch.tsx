import { SettingsSwitch } from "@kit/fields/SettingsSwitch";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { appSwitches } from "@page/state/appSettings";

export interface AIQuestionsSwitchProps {
  isAutoQuestionOn: boolean;
  setIsAutoQuestionModeOn: (isOn: boolean) => void;
  parseInProgress: boolean;
}

/** Lets the platform write the questions in place of the user. This needs a passage. */
export function AIQuestionsSwitch({ isAutoQuestionOn, setIsAutoQuestionModeOn, ...props }: AIQuestionsSwitchProps) {
  const toast = useToast();
  return (
    <SettingsSwitch
      label="AI questions"
      accessibilityLabel="questionModeSwitch"
      isCompact
      isTicked={isAutoQuestionOn}
      disabled={props.parseInProgress}
      onChange={(isOn) => {
        if (!appSwitches.isTopicModeOn) return setIsAutoQuestionModeOn(isOn);
        toast.show("AI generated questions are allowed only for text input or batch", { type: "warning" });
      }}
    />
  );
}
