import { AppFormField, type AppFormFieldProps } from "@kit/forms/fields/AppFormField";
import { useFormField } from "@kit/forms/formState";
import { AppFormFieldJSONV2 } from "@kit/forms/json/AppFormFieldJSONV2";
import { RecordFormActions } from "@page/controls/records/RecordFormActions";
import { RecordIdField } from "@page/controls/records/RecordIdField";
import css from "./AgentFunctionFormFields.module.css";
import { ApiRequestFields } from "./ApiRequestFields";
import { ChatActionField, ConnectionField, HookTemplateField, HtmlFormFields } from "./CallFields";
import { FunctionDropDown } from "./FunctionDropDown";
import { parametersProblems } from "./FunctionParametersSchema";
import type { FunctionKind } from "./functionKinds";
import { scopes } from "./functionOptions";
import { HandOffFields } from "./HandOffFields";

interface AgentFunctionFormFieldsProps {
  kind: FunctionKind;
  isEdit: boolean;
  functionID?: string;
  handleDeletion: () => void;
}

const text = { showTextInputLabel: true, autoCorrect: false } as const;

/** The field for the name or address that is called, for each kind of function that has one. */
const targets: Partial<Record<FunctionKind, Pick<AppFormFieldProps, "name" | "label" | "placeholder">>> = {
  DB: { name: "dbScript", label: "Stored procedure", placeholder: "Stored procedure name" },
  HTML: { name: "htmlUrl", label: "URL", placeholder: "Full URL of the HTML to render " },
  API: { name: "url", label: "URL", placeholder: "Full URL of the function endpoint " },
};

export function AgentFunctionFormFields({ kind, isEdit, functionID, handleDeletion }: AgentFunctionFormFieldsProps) {
  const target = targets[kind];
  const hasArguments = kind === "API" || kind === "DB" || kind === "CODE";
  return (
    <>
      <div className={isEdit ? css.identity : undefined}>
        {isEdit && <RecordIdField id={functionID} />}
        <AppFormField name="name" label="Name" placeholder="function_name" isMandatory {...text} />
      </div>
      <AppFormField
        name="description"
        label="Description"
        placeholder="Description of when the agent should use this function. The more details the better. Limit to the minimum what it does as the information will be inferred from the object schema provided inside the parameters field."
        isMandatory
        multiline
        textContainer={{ minHeight: 120 }}
        {...text}
      />
      {target && <AppFormField isMandatory {...target} {...text} />}
      {hasArguments && (
        <AppFormFieldJSONV2
          name="parameters"
          label="Parameters"
          showTextInputLabel
          isMandatory
          mode="code"
          onValidate={parametersProblems}
          wrapperContainer={{ height: 450 }}
        />
      )}
      {kind === "CHAT" && (
        <AppFormField
          name="chatScript"
          label="Chat script"
          placeholder="Explain what the agent should say or do when this function is called"
          isMandatory
          multiline
          numberOfLines={4}
          textContainer={{ minHeight: 120 }}
          {...text}
        />
      )}
      <div className={css.group}>
        {kind === "CODE" && <HookTemplateField />}
        {kind === "DB" && <ConnectionField isEdit={isEdit} />}
        {kind === "HTML" && <HtmlFormFields />}
        {kind === "CHAT" && <ChatActionField />}
        {kind === "API" && <ApiRequestFields />}
        {(kind === "API" || kind === "DB") && (
          <div className={css.pair}>
            <AppFormField
              name="jsonPathExtractor"
              label="JSON path extractor"
              placeholder={'Extract field from response as dot-separated path (e.g. "customer.tickets.0.id")'}
              {...text}
            />
            <ScopeField />
          </div>
        )}
      </div>
      <div className={css.group}>
        <HandOffFields hasCallback={kind !== "HTML"} />
      </div>
      <RecordFormActions isEdit={isEdit} onDelete={handleDeletion} />
    </>
  );
}

/** Chooses a scope. A function without one is stored with null. */
const ScopeField = () => (
  <FunctionDropDown name="scope" label="Scope" items={scopes} selectedValue={useFormField("scope").value ?? "none"} />
);
