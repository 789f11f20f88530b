/*
 * Lays out the inputs of a database connection, the same set for each database type. The input
 * names are the keys of `DbConnectionValues`, which tie them to the schema's checks. The password
 * has a key of its own, apart from the record's `passwordSecret`, and `fieldsOf` removes it before
 * the record is written.
 */
import { AppFormDropDown } from "@kit/forms/fields/AppFormDropDown";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { RecordFormActions } from "@page/controls/records/RecordFormActions";
import { RecordIdField } from "@page/controls/records/RecordIdField";
import { SecretField } from "@page/controls/records/SecretField";
import { dbConnectionTypes } from "./DbConnectionValues";

interface DbConnectionFormFieldsProps {
  isEdit: boolean;
  /**
   * Undefined for a connection not yet saved, which is why the ID field depends on `isEdit`.
   */
  connectionID?: string;
  handleDeletion: () => void;
}

/**
 * The port is typed as text and checked as a number by the schema: "5432" passes, "abc" gives
 * "Port must be a number", and 70000 exceeds the maximum of 65535.
 */
export function DbConnectionFormFields({ isEdit, connectionID, handleDeletion }: DbConnectionFormFieldsProps) {
  const text = { showTextInputLabel: true, autoCorrect: false } as const;
  return (
    <>
      {isEdit && <RecordIdField id={connectionID} />}
      <AppFormField name="name" label="Database name" placeholder="Database name" isMandatory {...text} />
      <AppFormField
        name="description"
        label="Description"
        placeholder="Description of what the connection is used for"
        multiline
        textContainer={{ minHeight: 120 }}
        {...text}
      />
      <AppFormField name="host" label="Host" placeholder="DB host address" isMandatory {...text} />
      <AppFormField name="port" label="Port" placeholder="DB port" isMandatory {...text} />
      <AppFormDropDown
        name="type"
        label="DB type"
        showTextInputLabel
        isMandatory
        isElevated={false}
        items={dbConnectionTypes}
      />
      <AppFormField
        name="username"
        label="Username"
        placeholder="The username to use to connect to the DB"
        autoComplete="off"
        {...text}
      />
      <SecretField
        name="password"
        label="Password"
        isEdit={isEdit}
        isMandatory={false}
        placeholder="The password to use to connect to the DB"
        editPlaceholder="Passwords cannot be changed after connections creation"
      />
      <RecordFormActions isEdit={isEdit} onDelete={handleDeletion} />
    </>
  );
}
