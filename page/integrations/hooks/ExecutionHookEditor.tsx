/*
 * Connects the form for execution hooks with the service that stores them. useRecordForm supplies
 * the form's props and runs the callback given here, which either updates the record at hand or
 * creates a new one. Both ways turn form values into stored fields with fieldsOf and return the
 * answer as a StoredHook.
 */
import { AppForm } from "@kit/forms/AppForm";
import { type RecordEditor, Refusal } from "@page/controls/records/RecordSection";
import { useRecordForm } from "@page/controls/records/useRecordForm";
import type { Authorisation, CustomCodeExecutionEnvironment } from "@page/data/model/integrations";
import { CustomCodeExecutionEnvironmentService } from "@page/data/services/CustomCodeExecutionEnvironmentService";
import { createOnce } from "@page/data/services/createOnce";
import { givingRecord } from "@page/data/services/recordOperations";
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
export function ExecutionHookEditor({ availableAuthorisations, ...editor }: ExecutionHookEditorProps) {
  const { initialValues, isEdit, record, deleteRecord } = editor;
  const { state } = useAppStateManager();
  const form = useRecordForm("execEnvs", editor, async (values, renew, place) => {
    if (record) {
      // The update receives a function instead of finished fields, so they are worked out from the
      // record it hands in as held. Comparing that with the values first shown lets fieldsOf keep
      // a secret that a colleague has added in the meantime.
      const changes = (held: CustomCodeExecutionEnvironment) =>
        fieldsOf(renew(storedHook(held), "customExecutionSecrets"), { held, shown: initialValues });
      return storedHook(await service.update(record.id, changes));
    }
    // Applies to new hooks only. A hook that already bears the id in place is not counted as a
    // duplicate, so a creation that is tried again is not refused because of its own record.
    if (state.execEnvs.some(({ id, name }) => name === values.name && id !== place.id)) {
      throw new Refusal("Execution hook with this name already exists");
    }
    // place comes last so that its id prevails over anything the form values bring along.
    return storedHook(await createOnce(service, { ...fieldsOf(values), ...place }));
  });
  return (
    <AppForm {...form} validationSchema={hookSchema}>
      <ExecutionHookFormFields
        isEdit={isEdit}
        hookID={record?.id}
        handleDeletion={deleteRecord}
        availableAuthorisations={availableAuthorisations}
      />
    </AppForm>
  );
}
