import { Assets } from "@kit/foundation/Assets";
import { AppForms } from "@kit/importPoints/AppForms";
import { AppForm } from "./AppForm";
import { AppFormFooter } from "./AppFormFooter";
import { AppFormSection } from "./AppFormSection";
import { AppSubmitButton } from "./AppSubmitButton";
import { AppFormField } from "./fields/AppFormField";
import { AppFormNumber } from "./fields/AppFormNumber";
import { AppFormSlider } from "./fields/AppFormSlider";
import { AppFormSwitch } from "./fields/AppFormSwitch";
import { AppFormFieldJSONV2 } from "./json/AppFormFieldJSONV2";

const { schemaBuilder } = AppForms;

const values = {
  name: "Contract reviewer",
  rerank: true,
  images: false,
  topK: 12,
  accuracy: 0.35,
  maxTokens: 4096,
  goals: "",
  parameters: { region: "north" },
};

const schema = schemaBuilder.object({
  name: schemaBuilder.string().required("The agent name is required"),
  maxTokens: schemaBuilder.number().required("Give a limit"),
  goals: schemaBuilder.string().required("Say what the agent is for"),
});

const knowledgeFields = { topK: "TopK", accuracy: "Min retrieval accuracy", maxTokens: "Max tokens" };
const instructionFields = { goals: "Goals", parameters: "Agent parameters" };

/** Change something and press Save: the closed section names what is missing. */
export const Sections = ({ onSubmit = console.log }: { onSubmit?: (sent: typeof values) => unknown }) => (
  <AppForm initialValues={values} validationSchema={schema} onSubmit={onSubmit}>
    <AppFormField name="name" label="Name" showTextInputLabel isMandatory maxCharacters={50} />
    <AppFormSection
      title="Knowledge settings"
      icon={Assets.icons.notes}
      detail="6 topics, 2 documents"
      fields={knowledgeFields}
      isExpandedOnLoad
    >
      <AppFormSwitch isCompact name="rerank" label="Rerank results on retrieval" />
      <AppFormSwitch isCompact name="images" label="Enable images retrieval" />
      <AppFormSlider isCompact name="topK" label="TopK" minimumValue={1} maximumValue={25} />
      <AppFormSlider
        isCompact
        name="accuracy"
        label="Min retrieval accuracy"
        minimumValue={0.01}
        maximumValue={0.99}
        step={0.01}
        visualMultiplier={100}
        unitLabel="%"
      />
      <AppFormNumber name="maxTokens" label="Max tokens" minimumValue={1} maximumValue={100_000} step={256} />
    </AppFormSection>
    <AppFormSection title="Agent instructions" icon={Assets.icons.agent} fields={instructionFields}>
      <AppFormField name="goals" label="Goals" showTextInputLabel multiline maxCharacters={8000} />
      <AppFormFieldJSONV2 name="parameters" label="Agent parameters" showTextInputLabel mode="code" hasTools={false} />
    </AppFormSection>
    <AppFormFooter>
      <AppSubmitButton title="Save" backgroundColor="var(--primary)" style={{ height: 30, minWidth: 150 }} />
    </AppFormFooter>
  </AppForm>
);
