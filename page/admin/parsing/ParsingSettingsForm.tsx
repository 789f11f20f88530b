import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { useUser } from "@page/auth/userContext";
import { NLP_OPTIONS } from "@page/state/optionTables";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { type HandleUpdate, ParameterColumn, ParameterSwitches } from "./Parameters";

interface ParsingSettingsFormProps {
  handleUpdate: HandleUpdate;
  showReplyLanguage?: boolean;
}

/** The settings for the analysis of texts. */
export const ParsingSettingsForm = ({ handleUpdate, showReplyLanguage = true }: ParsingSettingsFormProps) => (
  <ParameterColumn>
    <ParameterSwitches options={NLP_OPTIONS} handleUpdate={handleUpdate} />
    {showReplyLanguage && <ReplyLanguage handleUpdate={handleUpdate} />}
  </ParameterColumn>
);

function ReplyLanguage({ handleUpdate }: { handleUpdate: HandleUpdate }) {
  const { languagesConfig } = useAppStateManager().state;
  return (
    <AppDropDown
      label="Reply Language"
      showTextInputLabel
      isElevated={false}
      items={[{ id: "def", name: "Default to question language" }, ...(languagesConfig ?? [])]}
      propertyLabel="name"
      propertyValue="id"
      selectedValue={useUser().user.replyLanguage}
      onValueChange={(id: string) => void handleUpdate("replyLanguage", id)}
    />
  );
}
