import { AppForm } from "@kit/forms/AppForm";
import { AppFormFooter } from "@kit/forms/AppFormFooter";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { ThemedSubmitButton } from "@page/controls/ThemedSubmitButton";
import { object, string } from "yup";

export interface ExtractionGuidelines {
  documentImgRetrievalInstructions?: string | null;
}

interface ExtractionGuidelinesFormProps {
  initialValues: ExtractionGuidelines;
  savingInProgress?: boolean;
  handleFormSubmit?: (values: ExtractionGuidelines) => unknown;
}

const longestText = 512;

const schema = object({
  documentImgRetrievalInstructions: string().nullable().max(longestText).label("Extraction guidelines"),
});

/** Describes which images are to be extracted from a file. */
export const ExtractionGuidelinesForm = ({
  initialValues,
  savingInProgress = false,
  handleFormSubmit = () => {},
}: ExtractionGuidelinesFormProps) => (
  <AppForm initialValues={initialValues} enableReinitialize validationSchema={schema} onSubmit={handleFormSubmit}>
    <AppFormField
      name="documentImgRetrievalInstructions"
      label="Extraction guidelines"
      showTextInputLabel
      multiline
      placeholder="Filter images to extract by providing instructions in relation to this document"
      autoCorrect={false}
      disabled={savingInProgress}
      maxCharacters={longestText}
      textContainer={{ height: 340 }}
    />
    <AppFormFooter>
      <ThemedSubmitButton title="Update" isDisabled={savingInProgress} />
    </AppFormFooter>
  </AppForm>
);
