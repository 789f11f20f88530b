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

/** The form of a new or a stored authorisation. */
export function AuthorisationEditor({
  initialValues,
  isEdit,
  record,
  onSaved,
  deleteRecord,
}: RecordEditor<StoredAuthorisation, AuthorisationValues>) {
  const { state } = useAppStateManager();
  const save = useRecordSave("authorisations", onSaved);

  return (
    <AppForm
      initialValues={initialValues}
      validationSchema={isEdit ? schemas.edit : schemas.create}
      onSubmit={(values) =>
        save(async () => storedAuthorisation(await store(values, state.activeWorkspaceID ?? "", record?.id)))
      }
    >
      <AuthorisationFormFields isEdit={isEdit} authorisationID={record?.id} handleDeletion={deleteRecord} />
    </AppForm>
  );
}

const { createAuthorisation, updateAuthorisation } = AuthorisationService;

async function update(id: string, changes: Partial<Authorisation>) {
  return (await updateAuthorisation(id, changes)).data.updateAuthorisation;
}

async function store(values: AuthorisationValues, workspaceID: string, id?: string) {
  const fields = { ...fieldsOf(values), workspaceID };
  if (id) return update(id, fields);

  const { desk_username: username, desk_password: password, clientSecret, tokenSecret } = values;
  const secrets: Partial<Record<string, string | null>> = {
    oauth: clientSecret,
    username_and_password: JSON.stringify({ username, password }),
  };
  const type = values.type ?? "";
  return createWithSecret({
    workspaceID,
    secret: (type in secrets ? secrets[type] : tokenSecret) || undefined,
    create: async () => (await createAuthorisation(fields as CreateInput<Authorisation>)).data.createAuthorisation,
    writeReference: (newId, reference) =>
      update(newId, type === "oauth" ? { clientSecret: reference } : { tokenSecret: reference }),
  });
}
