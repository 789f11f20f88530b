import { AppDropDown, type AppDropDownProps } from "@kit/fields/choice/AppDropDown";
import { useObservable } from "@kit/foundation/ObservableValue";
import { timezoneData } from "@kit/foundation/timezoneData";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { isLargeScreen } from "@page/state/appValues";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";
import { RemovalButton } from "../RemovalButton";
import css from "./profile.module.css";
import { SavedTextField } from "./SavedTextField";
import type { UserUpdate } from "./useUserUpdate";

const longestInstructions = 512;

interface UserPreferencesFormProps {
  handleUserUpdate: UserUpdate;
  showReplyLanguage?: boolean;
  languagesData: readonly { id: string; name: string }[];
  clearCache: () => void;
}

/** The user's preferences, which agents and the page use. Each change is stored at once. */
export function UserPreferencesForm({
  handleUserUpdate,
  showReplyLanguage = true,
  languagesData,
  clearCache,
}: UserPreferencesFormProps) {
  const { user } = useUser();
  const { languagesConfig } = useAppStateManager().state;
  const isLarge = useObservable(isLargeScreen);
  const toast = useToast();

  function isShortEnough(text: string) {
    if (text.length <= longestInstructions) return true;
    toast.show(`Instructions should not exceed ${longestInstructions} characters`, { type: "danger" });
    return false;
  }

  return (
    <div className={css.section} style={{ width: isLarge ? 450 : 250 }}>
      {showReplyLanguage && languagesConfig && languagesConfig.length > 0 && (
        <SavedDropDown
          label="Output Language"
          items={[{ id: "def", name: "Default to input language" }, ...languagesConfig]}
          selectedValue={user.replyLanguage ?? "def"}
          save={(id) => handleUserUpdate("replyLanguage", id)}
        />
      )}
      <SavedDropDown
        label="App language"
        isMandatory
        enabled={false}
        items={languagesData}
        selectedValue={user.language}
      />
      <SavedDropDown
        label="Timezone"
        isMandatory
        items={timezones}
        placeholder="Select timezone"
        selectedValue={user.timezone}
        save={(id) => handleUserUpdate("timezone", id)}
      />
      <SavedTextField
        label="Personal instructions"
        multiline
        maxCharacters={longestInstructions}
        placeholder="Add personal instructions for the agents to know more about you and your preferences."
        emptyText="No instructions added yet."
        storedText={user.userInstructions ?? ""}
        check={isShortEnough}
        save={(text) => handleUserUpdate("userInstructions", text)}
        textContainer={{ height: 300 }}
        labelStyle={{ whiteSpace: "pre-wrap", overflowWrap: "anywhere" }}
      />
      <RemovalButton title="Clear cache" onPress={clearCache} />
    </div>
  );
}

const timezones = timezoneData();

interface SavedDropDownProps extends AppDropDownProps {
  save?: (id: string) => Promise<boolean>;
}

/** A drop-down that already shows the new choice while it is being stored. */
function SavedDropDown({ selectedValue, save, ...rest }: SavedDropDownProps) {
  const [sent, setSent] = useState<{ id: string }>();

  async function choose(id: string) {
    const choice = { id };
    setSent(choice);
    await save?.(id);
    setSent((newest) => (newest === choice ? undefined : newest));
  }
  return (
    <AppDropDown
      showTextInputLabel
      isElevated={false}
      propertyLabel="name"
      propertyValue="id"
      {...rest}
      selectedValue={sent ? sent.id : selectedValue}
      onValueChange={(id) => void choose(id)}
    />
  );
}
