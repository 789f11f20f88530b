/*
 * Renders the form of one authorisation and decides how its values are written. A stored record
 * goes through `service.update`, while a new one goes through `createWithSecret`, which gets the
 * secret apart from the record's fields. Both ways end in `storedAuthorisation`, so the caller
 * gets the static arguments as `parseField` returns them, not as the platform sent them.
 */
import { AppForm } from "@kit/forms/AppForm";
import type { RecordEditor } from "@page/controls/records/RecordSection";
import { useRecordForm } from "@page/controls/records/useRecordForm";
import type { Authorisation } from "@page/data/model/integrations";
import { AuthorisationService } from "@page/data/services/AuthorisationService";
import type { NewRecord } from "@page/data/services/createOnce";
import { createWithSecret } from "@page/data/services/createWithSecret";
import { givingRecord } from "@page/data/services/recordOperations";
import type { StoredAuthorisation } from "@page/state/AppState";
import { AuthorisationFormFields } from "./AuthorisationFormFields";
import { type AuthorisationValues, authorisationSchema, fieldsOf, storedAuthorisation } from "./AuthorisationValues";

/**
 * Built once when the module loads, not on each render. With type "oauth" and an empty
 * `clientSecret`, `create` reports an error and `edit` does not.
 */
const schemas = { create: authorisationSchema(false), edit: authorisationSchema(true) };

const service = {
  get: givingRecord(AuthorisationService.getAuthorisation),
  create: givingRecord(AuthorisationService.createAuthorisation),
  update: givingRecord(AuthorisationService.updateAuthorisation),
};

/** The part of a new authorisation that the secrets service stores. */
function secretOf({ type, desk_username, desk_password, clientSecret, tokenSecret }: AuthorisationValues) {
  // A type without a line of its own here falls through to `tokenSecret`, the field that
  // `Credentials` shows for it.
  if (type === "oauth") return clientSecret;
  // A record refers to one secret, so the pair is packed into one JSON text, such as
  // {"username":"ann","password":"x"}.
  if (type === "username_and_password") return JSON.stringify({ username: desk_username, password: desk_password });
  return tokenSecret;
}

/** The form of a new or a stored authorisation. */
export function AuthorisationEditor(editor: RecordEditor<StoredAuthorisation, AuthorisationValues>) {
  const { isEdit, record, deleteRecord } = editor;
  const form = useRecordForm("authorisations", editor, async (values, renew, place) => {
    const authorisation = record
      ? await service.update(record.id, (held) => fieldsOf(renew(storedAuthorisation(held)), held))
      : await createWithSecret({
          service,
          fields: { ...fieldsOf(values), ...place } as NewRecord<Authorisation>,
          secret: secretOf(values) || undefined,
          referenceField: values.type === "oauth" ? "clientSecret" : "tokenSecret",
        });
    // The same conversion that the list applies on loading, so a saved record has the shape of a
    // loaded one.
    return storedAuthorisation(authorisation);
  });
  return (
    <AppForm {...form} validationSchema={isEdit ? schemas.edit : schemas.create}>
      <AuthorisationFormFields isEdit={isEdit} authorisationID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}
