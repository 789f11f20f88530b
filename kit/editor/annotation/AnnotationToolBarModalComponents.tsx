import { AppColoursSelectionComponent } from "@kit/fields/choice/AppColoursSelectionComponent";
import { AppForm } from "@kit/forms/AppForm";
import { AppSubmitButton } from "@kit/forms/AppSubmitButton";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { AppFormPicker } from "@kit/forms/fields/AppFormPicker";
import { ANNOTATION_COLOURS, ANNOTATION_EMOJIS } from "@kit/foundation/AnnotationPalette";
import { useMemo } from "react";
import { object, string } from "yup";
import type { NERStyle } from "../documentValues";
import { useQuantumEditor } from "../QuantumEditorContext";

export interface NewLabel {
  id: string;
  label: string;
  icon: string;
  backgroundColor: string;
}

const initialValues: NewLabel = { label: "", icon: "", backgroundColor: "", id: "" };

const schemaFor = (styles: readonly NERStyle[]) => {
  const held = new Set(styles.map(({ label }) => label.toLowerCase()));
  return object({
    label: string()
      .required()
      .test("is-new", "The label already exists", (label) => !held.has(label.toLowerCase()))
      .label("Label"),
    icon: string().required().label("Emoji"),
    backgroundColor: string().required().min(7).label("Background color"),
  });
};

interface AnnotationToolBarModalComponentsProps {
  handleSubmissionOfNeNER: (values: NewLabel) => void;
}

/** The form for a new label: its name, its emoji and its colour. */
export function AnnotationToolBarModalComponents({ handleSubmissionOfNeNER }: AnnotationToolBarModalComponentsProps) {
  const { NERStyles } = useQuantumEditor();
  const validationSchema = useMemo(() => schemaFor(NERStyles), [NERStyles]);
  return (
    <AppForm
      initialValues={initialValues}
      validationSchema={validationSchema}
      enableReinitialize
      requiresReset
      onSubmit={handleSubmissionOfNeNER}
    >
      <AppFormField
        name="label"
        label="Label"
        isMandatory
        showTextInputLabel
        autoCapitalize="none"
        autoCorrect={false}
      />
      <AppFormPicker
        name="icon"
        label="Icon"
        showTextInputLabel
        pickerType="emoji"
        options={ANNOTATION_EMOJIS}
        numberOfColumns={4}
        width={280}
      />
      <AppFormPicker
        name="backgroundColor"
        label="Highlight color"
        showTextInputLabel
        options={ANNOTATION_COLOURS}
        optionLabel={null}
        PickerItemComponent={AppColoursSelectionComponent}
        numberOfColumns={4}
        width={280}
      />
      <AppSubmitButton title="Create" style={{ alignSelf: "center" }} />
    </AppForm>
  );
}
