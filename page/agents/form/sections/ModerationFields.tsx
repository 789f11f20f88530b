import { AppFormFieldJSONV2 } from "@kit/forms/json/AppFormFieldJSONV2";
import { labelOf } from "../agentLabels";
import { SwitchRow, TextField } from "../fields/AgentFields";

export const ModerationFields = () => (
  <>
    <SwitchRow name="allowFeedback" />
    <SwitchRow name="hasModeration" />
    <AppFormFieldJSONV2
      name="customModerations"
      label={labelOf.customModerations}
      showTextInputLabel
      isMandatory
      mode="code"
      hasTools={false}
      wrapperContainer={{ height: 450 }}
    />
    <TextField
      name="moderationMessage"
      placeholder="Insert the message to be displayed when a user is moderated"
      limit={512}
      minHeight={120}
    />
  </>
);
