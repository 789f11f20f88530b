/*
 * Renders the form of one database connection and saves it. A stored connection is updated without
 * touching its password, and a new one is created with the password handed over separately. Both
 * ways build the record with `fieldsOf`, which also lower-cases the type.
 */
import { AppForm } from "@kit/forms/AppForm";
import type { RecordEditor } from "@page/controls/records/RecordSection";
import { useRecordForm } from "@page/controls/records/useRecordForm";
import type { DatabaseConnection } from "@page/data/model/integrations";
import type { NewRecord } from "@page/data/services/createOnce";
import { createWithSecret } from "@page/data/services/createWithSecret";
import { DatabaseConnectionService } from "@page/data/services/DatabaseConnectionService";
import { givingRecord } from "@page/data/services/recordOperations";
import { DbConnectionFormFields } from "./DbConnectionFormFields";
import { type DbConnectionValues, dbConnectionSchema, fieldsOf } from "./DbConnectionValues";

/**
 * Only `create` requires the password, since a stored one cannot be entered again.
 */
const schemas = { create: dbConnectionSchema(false), edit: dbConnectionSchema(true) };

const service = {
  get: givingRecord(DatabaseConnectionService.getDatabaseConnection),
  create: givingRecord(DatabaseConnectionService.createDatabaseConnection),
  update: givingRecord(DatabaseConnectionService.updateDatabaseConnection),
};

/** The form of a new or a stored database connection. */
export function DbConnectionSettings(editor: RecordEditor<DatabaseConnection, DbConnectionValues>) {
  const { isEdit, record, deleteRecord } = editor;
  const form = useRecordForm("dbConnections", editor, (values, renew, place) => {
    // The fields are built from `held`, the record handed in by `update`, with `renew` applied to
    // it, not from `values`.
    if (record) return service.update(record.id, (held) => fieldsOf(renew(held)));
    const fields = { ...fieldsOf(values), ...place } as NewRecord<DatabaseConnection>;
    // The password is no longer in `fields`, so it has to be passed here. The record refers to it
    // through `passwordSecret`.
    return createWithSecret({ service, fields, secret: values.password, referenceField: "passwordSecret" });
  });
  return (
    <AppForm {...form} validationSchema={isEdit ? schemas.edit : schemas.create}>
      <DbConnectionFormFields isEdit={isEdit} connectionID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}
