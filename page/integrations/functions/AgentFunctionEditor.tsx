import { AppForm } from "@kit/forms/AppForm";
import type { RecordEditor } from "@page/controls/records/RecordSection";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import type { AgentFunction } from "@page/data/model/agents";
import { FunctionsAndHostingsService } from "@page/data/services/FunctionsAndHostingsService";
import type { CreateInput } from "@page/data/services/recordOperations";
import type { StoredFunction } from "@page/state/AppState";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { AgentFunctionFormFields } from "./AgentFunctionFormFields";
import { type FunctionValues, fieldsOf, storedFunction } from "./FunctionValues";
import { functionKind } from "./functionKinds";
import { functionSchemas } from "./functionSchemas";

const { createAgentFunction, updateAgentFunction } = FunctionsAndHostingsService;

/** The form of a new or a stored function. */
export function AgentFunctionEditor({
  initialValues,
  isEdit,
  record,
  onSaved,
  deleteRecord,
}: RecordEditor<StoredFunction, FunctionValues>) {
  const { state } = useAppStateManager();
  const { getWorkspaceUsers } = useAppHelpers();
  const save = useRecordSave("agentsFunctions", onSaved);
  const kind = functionKind(initialValues);

  async function store(values: FunctionValues): Promise<AgentFunction> {
    const fields = {
      ...fieldsOf(values, { members: getWorkspaceUsers(), opened: record }),
      workspaceID: state.activeWorkspaceID ?? "",
    };
    if (!record) return (await createAgentFunction(fields as CreateInput<AgentFunction>)).data.createAgentFunction;
    const held = state.agentsFunctions.find(({ id }) => id === record.id);
    return (await updateAgentFunction({ ...fields, id: record.id }, held?._version)).data.updateAgentFunction;
  }

  return (
    <AppForm
      initialValues={initialValues}
      validationSchema={functionSchemas[kind]}
      // The answer has the stored form, with JSON as text: kept so, the next save would write the text of a text.
      onSubmit={(values) => save(async () => storedFunction(await store(values)))}
    >
      <AgentFunctionFormFields kind={kind} isEdit={isEdit} functionID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}
