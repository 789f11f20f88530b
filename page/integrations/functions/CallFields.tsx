import { AppFormField } from "@kit/forms/fields/AppFormField";
import { AppFormSwitch } from "@kit/forms/fields/AppFormSwitch";
import { useFormCell, useFormField } from "@kit/forms/formState";
import type { CustomCodeExecutionEnvironment, DatabaseConnection } from "@page/data/model/integrations";
import { CustomCodeExecutionEnvironmentService } from "@page/data/services/CustomCodeExecutionEnvironmentService";
import { DatabaseConnectionService } from "@page/data/services/DatabaseConnectionService";
import { useOfferedRecords } from "../useOfferedRecords";
import { FunctionDropDown } from "./FunctionDropDown";
import { chatActions } from "./functionOptions";

/** Chooses the hook whose code a Python function runs. */
export function HookTemplateField() {
  const hooks = useOfferedRecords<CustomCodeExecutionEnvironment>(
    "execution hooks",
    CustomCodeExecutionEnvironmentService.getCustomCodeExecutionEnvironments,
  );
  return (
    <FunctionDropDown
      name="codeExecutionEnvironmentID"
      label="Execution hook template"
      items={[
        { value: null, label: "none" },
        ...hooks.filter(({ isTemplate }) => isTemplate).map(({ id, name }) => ({ value: id, label: name })),
      ]}
    />
  );
}

/** Chooses the database. A new function starts with the first one, because most workspaces have only one. */
export function ConnectionField({ isEdit }: { isEdit: boolean }) {
  const form = useFormCell();
  const connections = useOfferedRecords<DatabaseConnection>(
    "connections",
    DatabaseConnectionService.getDatabaseConnections,
    ([first]) => {
      if (first && !isEdit && !form().values.dbConnectionID) form().setFieldValue("dbConnectionID", first.id);
    },
  );
  return (
    <FunctionDropDown
      name="dbConnectionID"
      label="Connection type"
      isMandatory
      items={connections.map(({ id, name, type }) => ({ value: id, label: `${name} - ${type?.toUpperCase()}` }))}
    />
  );
}

export function HtmlFormFields() {
  return (
    <>
      <AppFormSwitch name="isHtmlRedirectFn" label="Requires redirect" isCompact />
      <AppFormField
        name="htmlFormOnSuccessfulSubmitMessage"
        label="Message on successful submit (Form only)"
        showTextInputLabel
        placeholder="Message to display on successful interaction"
      />
      <AppFormField
        name="htmlFormOnFailedSubmitMessage"
        label="Message on failed submit (Form only)"
        showTextInputLabel
        placeholder="Message to display on failed interaction"
      />
    </>
  );
}

export function ChatActionField() {
  const form = useFormCell();
  const action = useFormField("chatAction").value;
  return (
    <FunctionDropDown
      name="chatAction"
      label="Chat action type"
      isMandatory
      items={chatActions}
      // Shown when the stored action is not in the list, because the platform knows more.
      placeholder={action}
      // A script returns nothing, so there is no result for a callback.
      _onValueChange={(chosen) => chosen === "script" && form().setFieldValue("isCallbackFn", false)}
    />
  );
}
