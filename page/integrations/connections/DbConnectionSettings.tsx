import { AppForm } from "@kit/forms/AppForm";
import type { RecordEditor } from "@page/controls/records/RecordSection";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import type { DatabaseConnection } from "@page/data/model/integrations";
import { createWithSecret } from "@page/data/services/createWithSecret";
import { DatabaseConnectionService } from "@page/data/services/DatabaseConnectionService";
import type { CreateInput } from "@page/data/services/recordOperations";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { DbConnectionFormFields } from "./DbConnectionFormFields";
import { type DbConnectionValues, dbConnectionSchema, fieldsOf } from "./DbConnectionValues";

const schemas = { create: dbConnectionSchema(false), edit: dbConnectionSchema(true) };

/** The form of a new or a stored database connection. */
export function DbConnectionSettings({
  initialValues,
  isEdit,
  record,
  onSaved,
  deleteRecord,
}: RecordEditor<DatabaseConnection, DbConnectionValues>) {
  const { state } = useAppStateManager();
  const save = useRecordSave("dbConnections", onSaved);

  return (
    <AppForm
      initialValues={initialValues}
      validationSchema={isEdit ? schemas.edit : schemas.create}
      onSubmit={(values) => save(() => store(values, state.activeWorkspaceID ?? "", record?.id))}
    >
      <DbConnectionFormFields isEdit={isEdit} connectionID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}

const { createDatabaseConnection, updateDatabaseConnection } = DatabaseConnectionService;

async function update(id: string, changes: Partial<DatabaseConnection>) {
  return (await updateDatabaseConnection(id, changes)).data.updateDatabaseConnection;
}

async function store(values: DbConnectionValues, workspaceID: string, id?: string) {
  const fields = { ...fieldsOf(values), workspaceID };
  if (id) return update(id, fields);
  return createWithSecret({
    workspaceID,
    secret: values.password,
    create: async () =>
      (await createDatabaseConnection(fields as CreateInput<DatabaseConnection>)).data.createDatabaseConnection,
    writeReference: (newId, passwordSecret) => update(newId, { passwordSecret }),
  });
}
