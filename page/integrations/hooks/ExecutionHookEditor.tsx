import { AppForm } from "@kit/forms/AppForm";
import { createOnce } from "@page/controls/records/createOnce";
import { type RecordEditor, Refusal } from "@page/controls/records/RecordSection";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import type { Authorisation, CustomCodeExecutionEnvironment } from "@page/data/model/integrations";
import { CustomCodeExecutionEnvironmentService } from "@page/data/services/CustomCodeExecutionEnvironmentService";
import { type CreateInput, givingRecord } from "@page/data/services/recordOperations";
import type { StoredHook } from "@page/state/AppState";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { ExecutionHookFormFields } from "./ExecutionHookFormFields";
import { fieldsOf, type HookValues, hookSchema, storedHook } from "./HookValues";

interface ExecutionHookEditorProps extends RecordEditor<StoredHook, HookValues> {
  availableAuthorisations: readonly Authorisation[];
}

const service = {
  create: givingRecord(CustomCodeExecutionEnvironmentService.createCustomCodeExecutionEnvironment),
  update: givingRecord(CustomCodeExecutionEnvironmentService.updateCustomCodeExecutionEnvironment),
};

/** The form of a new or a stored execution hook. */
export function ExecutionHookEditor({
  initialValues,
  isEdit,
  newId,
  record,
  renew,
  onSaved,
  deleteRecord,
  availableAuthorisations,
}: ExecutionHookEditorProps) {
  const { state } = useAppStateManager();
  const save = useRecordSave("execEnvs", onSaved);

  async function store(values: HookValues): Promise<CustomCodeExecutionEnvironment> {
    if (record) {
      const changes = (held: CustomCodeExecutionEnvironment) => {
        const { customExecutionSecrets } = values;
        const renewed = { ...renew(storedHook(held), values), customExecutionSecrets };
        return fieldsOf(renewed, { held, shown: initialValues });
      };
      return service.update(record.id, changes);
    }
    if (state.execEnvs.some(({ id, name }) => name === values.name && id !== newId)) {
      throw new Refusal("Execution hook with this name already exists");
    }
    const fields = { ...fieldsOf(values), workspaceID: state.activeWorkspaceID };
    return createOnce(service, { ...(fields as CreateInput<CustomCodeExecutionEnvironment>), id: newId });
  }

  return (
    <AppForm
      initialValues={initialValues}
      validationSchema={hookSchema}
      onSubmit={(values) => save(async () => storedHook(await store(values)))}
    >
      <ExecutionHookFormFields
        isEdit={isEdit}
        hookID={record?.id}
        handleDeletion={deleteRecord}
        availableAuthorisations={availableAuthorisations}
      />
    </AppForm>
  );
}
