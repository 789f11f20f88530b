import { AppForm } from "@kit/forms/AppForm";
import { AppFormFooter } from "@kit/forms/AppFormFooter";
import { AppFormDropDown } from "@kit/forms/fields/AppFormDropDown";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { ThemedSubmitButton } from "@page/controls/ThemedSubmitButton";
import { HostConfig } from "@page/session/EnvironmentConfig";
import { object, string } from "yup";

export interface ImportValues {
  importType: string;
  fileType: string;
}

interface ImportTrainingDataFormProps {
  initialFormValues: ImportValues;
  handleFormSubmit: (values: ImportValues) => void;
}

const schema = object({
  importType: string().required().label("Data type"),
  fileType: string().required().label("File type"),
});

const dataTypes = [
  { label: "Supervised finetuning", value: "CONV" },
  { label: "Direct preference optimisation", value: "DPO" },
];

function openHelp() {
  const page = new URL("/docs/Training/training-data#import-of-training-data", HostConfig.DOCUMENTATION_URL);
  window.open(page, "_blank", "noopener");
}

/** Chooses the files to import, with a link to the description of their format. */
export function ImportTrainingDataForm(props: ImportTrainingDataFormProps) {
  return (
    <AppForm initialValues={props.initialFormValues} validationSchema={schema} onSubmit={props.handleFormSubmit}>
      <AppFormDropDown
        name="importType"
        label="Data type"
        showTextInputLabel
        items={dataTypes}
        isElevated={false}
        placeholder="Select"
      />
      <AppText
        isClickable
        onPress={openHelp}
        leftIcon={Assets.icons.info}
        iconSize={14}
        wrapperStyle={{ padding: "5px 10px" }}
      >
        importWizardCaption
      </AppText>
      <AppFormFooter>
        <ThemedSubmitButton title="Import" isEnabledOnFilled />
      </AppFormFooter>
    </AppForm>
  );
}
