import { AppForms } from "@kit/importPoints/AppForms";

const {
  AppForm,
  AppFormField,
  AppFormSwitch,
  AppFormDropDown,
  AppFormRadio,
  AppFormSlider,
  AppFormMultiSelect,
  AppFormSecureTextInput,
  AppFormFieldJSONV2,
  AppFormFieldJSON,
  AppFormCodeEditor,
  AppFormCodeInput,
  AppSubmitButton,
  schemaBuilder,
} = AppForms;

const modes = [
  { id: "retriever", name: "Operator" },
  { id: "planner", name: "Orchestrator" },
];
const topics = [
  { value: 1, label: "Contracts", backgroundColor: "#8b5cf6" },
  { value: 2, label: "Purchasing", backgroundColor: "#3b82f6" },
];

const agent = {
  label: "",
  domain: "Purchasing",
  description: "Finds dates, price rises and liabilities in supplier contracts and says which of them need a decision.",
  mode: "retriever",
  isAgentic: true,
  isReasoning: false,
  isCoder: true,
  topics: topics.slice(0, 1),
  temperature: 0.25,
  owner: "Eva Lind",
  visibility: "public",
};

const agentSchema = schemaBuilder.object({
  label: schemaBuilder.string().required("The agent name is required"),
  domain: schemaBuilder.string().max(50),
  mode: schemaBuilder.string().required(),
  topics: schemaBuilder.array().min(1, "At least one topic is needed"),
});

/** Leave the first field to see its error. */
export const Agent = () => (
  <div style={{ maxWidth: 660 }}>
    <AppForm initialValues={agent} validationSchema={agentSchema} onSubmit={console.log}>
      <AppFormField
        name="label"
        label="Name"
        showTextInputLabel
        isMandatory
        placeholder="Agent name"
        maxCharacters={50}
      />
      <AppFormField name="domain" label="Domain" showTextInputLabel maxCharacters={50} />
      <AppFormField
        name="description"
        label="Agent description"
        showTextInputLabel
        multiline
        numberOfLines={5}
        maxCharacters={255}
      />
      <AppFormDropDown
        name="mode"
        label="Mode"
        showTextInputLabel
        isMandatory
        items={modes}
        propertyLabel="name"
        propertyValue="id"
        isElevated={false}
      />
      <AppFormSwitch name="isAgentic" label="Agentic tooling (Beta)" showTextInputLabel />
      <AppFormSwitch name="isReasoning" label="Step by step reasoning" showTextInputLabel />
      <AppFormSwitch name="isCoder" label="Code execution" showTextInputLabel />
      <AppFormMultiSelect
        name="topics"
        label="Assign Topics"
        showTextInputLabel
        options={topics}
        placeholder="Select topics"
      />
      <AppFormRadio
        name="visibility"
        label="Visibility"
        showTextInputLabel
        items={[
          { id: "public", name: "Public" },
          { id: "private", name: "Private" },
        ]}
        propertyLabel="name"
        propertyValue="id"
      />
      <AppFormSlider
        name="temperature"
        label="Temperature"
        minimumValue={0}
        maximumValue={1}
        step={0.01}
        visualMultiplier={100}
        unitLabel="%"
      />
      <AppFormSecureTextInput name="owner" label="Owner" />
      <AppSubmitButton title="Save" backgroundColor="var(--primary)" style={{ height: 30 }} />
    </AppForm>
  </div>
);

const errors = schemaBuilder.object({
  name: schemaBuilder.string().required("The name is required"),
  long: schemaBuilder
    .string()
    .required("Only alphanumeric characters and underscores are allowed without spaces, and no more than 64 of them."),
  mode: schemaBuilder.string().required("Choose a mode"),
  accepted: schemaBuilder.boolean().oneOf([true], "Accept the terms"),
  topics: schemaBuilder.array().min(1, "At least one topic is needed"),
  code: schemaBuilder.string().length(6, "The code has six digits"),
});
const nothing = { name: "", long: "", mode: "", accepted: false, topics: [], code: "12" };
const touched = { name: true, long: true, mode: true, accepted: true, topics: true as never };

export const Errors = () => (
  <div style={{ maxWidth: 400 }}>
    <AppForm initialValues={nothing} initialTouched={touched} validationSchema={errors} onSubmit={console.log}>
      <AppFormField name="name" label="Name" showTextInputLabel maxCharacters={50} />
      <AppFormField name="long" label="Long error" showTextInputLabel maxCharacters={64} />
      <AppFormDropDown name="mode" label="Mode" showTextInputLabel items={modes} isElevated={false} />
      <AppFormMultiSelect name="topics" label="Topics" showTextInputLabel options={topics} />
      <AppFormSwitch name="accepted" label="Terms" showTextInputLabel />
      <AppFormCodeInput name="code" />
      <AppSubmitButton title="Save" forceEnabled />
    </AppForm>
  </div>
);

export const CodeAndJson = () => (
  <div style={{ maxWidth: 660 }}>
    <AppForm
      initialValues={{ parameters: { region: "north", limit: 5 }, rules: [1, 2], code: "print(1)" }}
      validationSchema={schemaBuilder.object({ code: schemaBuilder.string().min(20, "Write some more code") })}
      onSubmit={console.log}
    >
      <AppFormFieldJSONV2
        name="parameters"
        label="Parameters"
        showTextInputLabel
        isMandatory
        mode="code"
        wrapperContainer={{ height: 250 }}
      />
      <AppFormFieldJSON name="rules" label="Rules" showTextInputLabel height="150px" />
      <AppFormCodeEditor name="code" label="Code" showTextInputLabel />
      <AppSubmitButton title="Save" />
    </AppForm>
  </div>
);
