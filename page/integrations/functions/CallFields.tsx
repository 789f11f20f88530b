import { AppFormField } from "@kit/forms/fields/AppFormField";
import { AppFormSwitch } from "@kit/forms/fields/AppFormSwitch";
import { useFormCell, useFormField } from "@kit/forms/formState";
import type { CustomCodeExecutionEnvironment, DatabaseConnection } from "@page/data/model/integrations";
import { CustomCodeExecutionEnvironmentService } from "@page/data/services/CustomCodeExecutionEnvironmentService";
import { DatabaseConnectionService } from "@page/data/services/DatabaseConnectionService";
import { useOfferedRecords } from "../useOfferedRecords";
import { Choice } from "./Choice";
import { chatActions } from "./functionOptions";

/** The hook whose code a Python function runs. */
export function HookTemplateField() {
  const hooks = useOfferedRecords<CustomCodeExecutionEnvironment>(
    "execution hooks",
    CustomCodeExecutionEnvironmentService.getCustomCodeExecutionEnvironments,
  );
  return (
    <Choice
      name="codeExecutionEnvironmentID"
      label="Execution hook template"
      items={[
        { value: null, label: "none" },
        ...hooks.filter(({ isTemplate }) => isTemplate).map(({ id, name }) => ({ value: id, label: name })),
      ]}
    />
  );
}

/** The database whose procedure is called: in a new function the first, as most workspaces have one. */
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
    <Choice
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
    <Choice
      name="chatAction"
      label="Chat action type"
      isMandatory
      items={chatActions}
      // The platform knows further ones.
      placeholder={action}
      // A script is followed to its end; nothing comes back from it.
      _onValueChange={(chosen) => chosen === "script" && form().setFieldValue("isCallbackFn", false)}
    />
  );
}
