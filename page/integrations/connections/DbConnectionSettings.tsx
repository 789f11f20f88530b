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

const service = {
  get: DatabaseConnectionService.getDatabaseConnection,
  create: DatabaseConnectionService.createDatabaseConnection,
  update: DatabaseConnectionService.updateDatabaseConnection,
};

/** The form of a new or a stored database connection. */
export function DbConnectionSettings({
  initialValues,
  isEdit,
  record,
  renew,
  onSaved,
  deleteRecord,
}: RecordEditor<DatabaseConnection, DbConnectionValues>) {
  const { state } = useAppStateManager();
  const save = useRecordSave("dbConnections", onSaved);

  async function store(values: DbConnectionValues) {
    if (record) {
      return (await service.update(record.id, (held) => fieldsOf(renew(held, values)))).data.updateDatabaseConnection;
    }
    const fields = { ...fieldsOf(values), workspaceID: state.activeWorkspaceID } as CreateInput<DatabaseConnection>;
    return createWithSecret({ service, fields, secret: values.password, referenceField: "passwordSecret" });
  }

  return (
    <AppForm
      initialValues={initialValues}
      validationSchema={isEdit ? schemas.edit : schemas.create}
      onSubmit={(values) => save(() => store(values))}
    >
      <DbConnectionFormFields isEdit={isEdit} connectionID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}
