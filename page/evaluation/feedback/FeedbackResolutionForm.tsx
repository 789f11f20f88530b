import { AppFormFooter } from "@kit/forms/AppFormFooter";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { AppFormSwitch } from "@kit/forms/fields/AppFormSwitch";
import { useFormContext } from "@kit/forms/formState";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { ThemedSubmitButton } from "@page/controls/ThemedSubmitButton";
import css from "./FeedbackResolutionForm.module.css";

export type ResolutionValues = {
  adminResolution: string;
  adminChecked: boolean | null;
  autoTune: boolean;
};

interface FeedbackResolutionFormProps {
  isFeedbackUpdateInProgress: boolean;
  isCreationInProgress: boolean;
  handleCreationofDocument: (values: ResolutionValues) => void;
}

/** An agent can't learn from a shorter text. */
const tunableLength = 10;

/** The fields of the form in which feedback is resolved. */
export function FeedbackResolutionForm(props: FeedbackResolutionFormProps) {
  const { values } = useFormContext<ResolutionValues>();
  return (
    <>
      <AppFormField
        name="adminResolution"
        label="Resolution"
        showTextInputLabel
        multiline
        autoCorrect={false}
        placeholder="Insert details of what the issue with the response was and how it should be resolved. The information will be used to generate the new training document."
      />
      <AppFormSwitch isCompact name="adminChecked" label="Mark as resolved" />
      <AppFormSwitch
        isCompact
        name="autoTune"
        label="Autotune from resolution"
        disabled={values.adminResolution.length < tunableLength}
      />
      <div className={css.notes}>
        <AppText
          isTextLeftAligned
          leftIcon={Assets.icons.question_icon}
          iconSize={16}
          leftIconColor="var(--primary)"
          className={css.hint}
        >
          Please type in at least 10 characters to enable the auto-tune functionality which will use the feedback and
          the resolution to generate an optimised training data document.
        </AppText>
        <AppText
          isTextLeftAligned
          leftIcon={Assets.icons.magic}
          iconSize={16}
          leftIconColor="var(--primary)"
          isClickable={!props.isCreationInProgress}
          color="var(--primary_text)"
          onPress={() => props.handleCreationofDocument(values)}
        >
          Click here to create a training document from this chat
        </AppText>
      </div>
      <AppFormFooter>
        <ThemedSubmitButton title="Save" isDisabled={props.isFeedbackUpdateInProgress || props.isCreationInProgress} />
      </AppFormFooter>
    </>
  );
}
