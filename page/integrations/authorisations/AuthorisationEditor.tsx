import { AppForm } from "@kit/forms/AppForm";
import type { RecordEditor } from "@page/controls/records/RecordSection";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import type { Authorisation } from "@page/data/model/integrations";
import { AuthorisationService } from "@page/data/services/AuthorisationService";
import { createWithSecret } from "@page/data/services/createWithSecret";
import type { CreateInput } from "@page/data/services/recordOperations";
import type { StoredAuthorisation } from "@page/state/AppState";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { AuthorisationFormFields } from "./AuthorisationFormFields";
import { type AuthorisationValues, authorisationSchema, fieldsOf, storedAuthorisation } from "./AuthorisationValues";

const schemas = { create: authorisationSchema(false), edit: authorisationSchema(true) };

const service = {
  get: AuthorisationService.getAuthorisation,
  create: AuthorisationService.createAuthorisation,
  update: AuthorisationService.updateAuthorisation,
};

/** What the secrets service keeps of a new authorisation. */
function secretOf({ type, desk_username, desk_password, clientSecret, tokenSecret }: AuthorisationValues) {
  if (type === "oauth") return clientSecret;
  if (type === "username_and_password") return JSON.stringify({ username: desk_username, password: desk_password });
  return tokenSecret;
}

/** The form of a new or a stored authorisation. */
export function AuthorisationEditor({
  initialValues,
  isEdit,
  record,
  renew,
  onSaved,
  deleteRecord,
}: RecordEditor<StoredAuthorisation, AuthorisationValues>) {
  const { state } = useAppStateManager();
  const save = useRecordSave("authorisations", onSaved);

  async function store(values: AuthorisationValues) {
    if (record) {
      const changes = (held: Authorisation) => fieldsOf(renew(storedAuthorisation(held), values), held);
      return (await service.update(record.id, changes)).data.updateAuthorisation;
    }
    return createWithSecret({
      service,
      fields: { ...fieldsOf(values), workspaceID: state.activeWorkspaceID } as CreateInput<Authorisation>,
      secret: secretOf(values) || undefined,
      referenceField: values.type === "oauth" ? "clientSecret" : "tokenSecret",
    });
  }

  return (
    <AppForm
      initialValues={initialValues}
      validationSchema={isEdit ? schemas.edit : schemas.create}
      onSubmit={(values) => save(async () => storedAuthorisation(await store(values)))}
    >
      <AuthorisationFormFields isEdit={isEdit} authorisationID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}
