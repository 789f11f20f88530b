import { AppForm } from "@kit/forms/AppForm";
import { createOnce } from "@page/controls/records/createOnce";
import type { RecordEditor } from "@page/controls/records/RecordSection";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import type { AgentFunction } from "@page/data/model/agents";
import { FunctionsAndHostingsService } from "@page/data/services/FunctionsAndHostingsService";
import { type CreateInput, givingRecord } from "@page/data/services/recordOperations";
import { WorkspaceQueryService } from "@page/data/services/WorkspaceQueryService";
import type { StoredFunction } from "@page/state/AppState";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { AgentFunctionFormFields } from "./AgentFunctionFormFields";
import { type FunctionValues, fieldsOf, storedFunction } from "./FunctionValues";
import { functionKind } from "./functionKinds";
import { functionSchemas } from "./functionSchemas";

const service = {
  create: givingRecord(FunctionsAndHostingsService.createAgentFunction),
  update: givingRecord(FunctionsAndHostingsService.updateAgentFunction),
};

async function readMemberIds(workspaceID: string) {
  try {
    const { data } = await WorkspaceQueryService.getWorkspaceUsers(workspaceID);
    return data.getUsersWorkspace?.map(({ id }) => id);
  } catch (error) {
    console.error("Error loading the members:", error);
  }
}

/** The form of a new or a stored function. */
export function AgentFunctionEditor({
  initialValues,
  isEdit,
  newId,
  record,
  renew,
  onSaved,
  deleteRecord,
}: RecordEditor<StoredFunction, FunctionValues>) {
  const { state } = useAppStateManager();
  const save = useRecordSave("agentsFunctions", onSaved);
  const kind = functionKind(initialValues);

  async function store(values: FunctionValues): Promise<AgentFunction> {
    if (!record) {
      const fields = { ...fieldsOf(values), workspaceID: state.activeWorkspaceID } as CreateInput<AgentFunction>;
      return createOnce(service, { ...fields, id: newId });
    }
    const memberIds = await readMemberIds(record.workspaceID);
    const changes = (held: AgentFunction) => {
      const { usersToHandOffTo } = values;
      const renewed = { ...renew(storedFunction(held), values), usersToHandOffTo };
      return fieldsOf(renewed, { held, shown: initialValues, memberIds });
    };
    return service.update(record.id, changes);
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
