import { AppForm } from "@kit/forms/AppForm";
import type { RecordEditor } from "@page/controls/records/RecordSection";
import { useRecordForm } from "@page/controls/records/useRecordForm";
import type { AgentFunction } from "@page/data/model/agents";
import { createOnce, type NewRecord } from "@page/data/services/createOnce";
import { FunctionsAndHostingsService } from "@page/data/services/FunctionsAndHostingsService";
import { givingRecord } from "@page/data/services/recordOperations";
import { WorkspaceQueryService } from "@page/data/services/WorkspaceQueryService";
import type { StoredFunction } from "@page/state/AppState";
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
export function AgentFunctionEditor(editor: RecordEditor<StoredFunction, FunctionValues>) {
  const { initialValues, isEdit, record, deleteRecord } = editor;
  const kind = functionKind(initialValues);
  const form = useRecordForm("agentsFunctions", editor, async (values, renew, place) => {
    if (!record) {
      return storedFunction(await createOnce(service, { ...fieldsOf(values), ...place } as NewRecord<AgentFunction>));
    }
    const memberIds = await readMemberIds(record.workspaceID);
    const changes = (held: AgentFunction) =>
      fieldsOf(renew(storedFunction(held), "usersToHandOffTo"), { held, shown: initialValues, memberIds });
    // The reply holds JSON text, which must be parsed. Otherwise the next save would turn the text into JSON once more.
    return storedFunction(await service.update(record.id, changes));
  });
  return (
    <AppForm {...form} validationSchema={functionSchemas[kind]}>
      <AgentFunctionFormFields kind={kind} isEdit={isEdit} functionID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}
