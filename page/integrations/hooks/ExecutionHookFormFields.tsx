/*
 * Lays out the fields of the execution hook form and fills their menus. Most fields are bound to
 * the form by name alone, and the environment and static file fields are small components that
 * read their choices from the app state. The authorisations come in as a prop instead. The two
 * switches at the end depend on each other through the form values read at the top.
 */
import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { AppFormCodeEditor } from "@kit/forms/fields/AppFormCodeEditor";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { AppFormMultiSelect } from "@kit/forms/fields/AppFormMultiSelect";
import { AppFormSwitch } from "@kit/forms/fields/AppFormSwitch";
import { useFormField } from "@kit/forms/formState";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { RecordFormActions } from "@page/controls/records/RecordFormActions";
import { RecordIdField } from "@page/controls/records/RecordIdField";
import type { Authorisation } from "@page/data/model/integrations";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";
import css from "./ExecutionHookFormFields.module.css";
import { documentOption, secretOption } from "./HookValues";

interface ExecutionHookFormFieldsProps {
  isEdit: boolean;
  /**
   * Shown in the form only when isEdit is set.
   */
  hookID?: string;
  handleDeletion: () => void;
  availableAuthorisations: readonly Authorisation[];
}

const text = { showTextInputLabel: true, autoCorrect: false } as const;
const longText = { ...text, multiline: true, textContainer: { minHeight: 180 } } as const;

export function ExecutionHookFormFields({
  isEdit,
  hookID,
  handleDeletion,
  availableAuthorisations,
}: ExecutionHookFormFieldsProps) {
  // Each of these two values disables the switch of the other, so a hook is run either as a static
  // script or as a python function. To change from one to the other, the user first turns off the
  // switch that is on.
  const isTemplate = useFormField("isTemplate").value;
  const isScript = useFormField("hardcodedScript").value;
  return (
    <>
      {isEdit && <RecordIdField id={hookID} />}
      <AppFormField
        name="name"
        label="Execution hook name"
        placeholder="Name of the execution hook"
        isMandatory
        {...text}
      />
      <AppFormField
        name="description"
        label="Description"
        placeholder="Description of what the execution hook is used for"
        isMandatory
        {...longText}
      />
      <EnvironmentField />
      <AppFormField
        name="customExecutionInstructions"
        label="Code execution instructions"
        placeholder="Additional set of instructions to be used to run and generate code executions"
        {...longText}
      />
      <AppFormCodeEditor
        name="customExecutionCode"
        label="Predefined code snippet"
        showTextInputLabel
        placeholder="Code that will be used to base the generation of the executable code by the agent"
      />
      <StaticFilesField />
      <AppFormMultiSelect
        name="customExecutionSecrets"
        placeholder="Authorisations and secrets to inject in the execution hook"
        // Authorisations of this type are for agents that work on a desktop, so they are not offered.
        options={availableAuthorisations
          .filter(({ type }) => type !== "username_and_password")
          .map((authorisation) => secretOption(authorisation))}
      />
      <div className={css.switches}>
        <AppFormSwitch name="hardcodedScript" label="Execute as static script" isCompact disabled={isTemplate} />
        <AppFormSwitch name="isTemplate" label="Execute as python function" isCompact disabled={isScript} />
      </div>
      <RecordFormActions isEdit={isEdit} onDelete={handleDeletion} />
    </>
  );
}

/**
 * Stands for having no environment of one's own. Its id must differ from the ids of the real
 * environments, because the field tells it apart by not finding it among them.
 */
const defaultEnvironment = { id: "none", name: "Use default execution environment" };

/**
 * Copies the name of an environment into the hook. The choice itself is not stored, so the field of a stored hook is
 * empty.
 */
function EnvironmentField() {
  const { exec_envs_container: environments } = useAppStateManager().state;
  // Only the setter is taken, as the menu shows the choice kept below and not the name held in the
  // form.
  const { setValue } = useFormField("functionName");
  // Starts out undefined, so the menu shows its placeholder even when the hook has an environment.
  // As long as the user leaves the menu alone, functionName is not written and keeps the name it
  // had.
  const [chosenID, setChosenID] = useState<string>();
  return (
    <>
      <AppDropDown
        label="Custom Execution Environment"
        showTextInputLabel
        isMandatory
        isElevated={false}
        placeholder="Select a custom execution environment"
        propertyLabel="name"
        propertyValue="id"
        items={[defaultEnvironment, ...environments]}
        selectedValue={chosenID}
        onValueChange={(id: string) => {
          setChosenID(id);
          // Choosing the environment called "Tables" writes "Tables" into functionName. The id
          // "none" matches no environment, so null is written, which the list of hooks shows as
          // the default environment. Since the name is stored and not the id, the hook has no
          // other link to the environment.
          setValue(environments.find((environment) => environment.id === id)?.name ?? null);
        }}
      />
      <Note>
        Custom execution environments can only be provided by the Velquora team. Get in touch with us to set up custom
        execution environments.
      </Note>
    </>
  );
}

/**
 * The hint under the field spells out this number in its text, so both have to be changed
 * together.
 */
const mostStaticFiles = 10;

/**
 * Offers just the documents whose external_path ends in ".py". One without a path is left out, and
 * so is one ending in ".PY", since the comparison heeds upper and lower case.
 */
function StaticFilesField() {
  const { mrcDocuments } = useAppStateManager().state;
  // No value counts as zero files. The hint changes as soon as the tenth file is chosen, whereas
  // the toast waits for the field to call onError.
  const chosenCount = useFormField("staticDocs").value?.length ?? 0;
  const toast = useToast();
  return (
    <>
      <AppFormMultiSelect
        name="staticDocs"
        label="Assign Static Python Files"
        showTextInputLabel
        placeholder="Assign static python files to import in the code"
        options={mrcDocuments.filter(({ external_path }) => external_path?.endsWith(".py")).map(documentOption)}
        maxSelectedValues={mostStaticFiles}
        onError={() => toast.show("You reached the maximum number of static python files", { type: "warning" })}
      />
      <Note>
        {chosenCount >= mostStaticFiles
          ? "You reached the max number of static python files"
          : "Select up to 10 static python files"}
      </Note>
    </>
  );
}

/**
 * Takes a single piece of plain text, so a note can't contain links or other elements.
 */
const Note = ({ children }: { children: string }) => (
  <AppText className={css.note} leftIcon={Assets.icons.question_icon} iconSize={12} wrapperStyle={{ marginLeft: 10 }}>
    {children}
  </AppText>
);
