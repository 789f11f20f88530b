import { AppDropDown } from "@kit/inputs/AppDropDown";
import { useUser } from "@page/auth/userContext";
import { AppConstants } from "@page/state/AppConstants";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { type HandleUpdate, ParameterColumn, ParameterSwitch } from "./Parameters";

interface ParsingSettingsFormProps {
  handleUpdate: HandleUpdate;
  showReplyLanguage?: boolean;
}

/** How texts are read when they are analysed. */
export const ParsingSettingsForm = ({ handleUpdate, showReplyLanguage = true }: ParsingSettingsFormProps) => (
  <ParameterColumn>
    {AppConstants.NLP_OPTIONS.map(({ id, label, logicalPropertyName }) => (
      <ParameterSwitch
        key={id}
        config="parsingConfig"
        field={logicalPropertyName}
        label={label}
        handleUpdate={handleUpdate}
      />
    ))}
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
