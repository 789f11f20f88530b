/*
 * Lays out the inputs of an authorisation and swaps the credential inputs as the chosen type
 * changes. The type is read from the form's state, not from a prop, and drives both the
 * description's placeholder and `Credentials`. The input names are the keys of
 * `AuthorisationValues`, by which the schema checks them and `secretOf` picks the secret.
 */
import { AppFormDropDown } from "@kit/forms/fields/AppFormDropDown";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { useFormField } from "@kit/forms/formState";
import { AppFormFieldJSONV2 } from "@kit/forms/json/AppFormFieldJSONV2";
import { RecordFormActions } from "@page/controls/records/RecordFormActions";
import { RecordIdField } from "@page/controls/records/RecordIdField";
import { SecretField } from "@page/controls/records/SecretField";
import { authorisationTypeOptions } from "./AuthorisationValues";

interface AuthorisationFormFieldsProps {
  isEdit: boolean;
  /**
   * Undefined for a new authorisation; the ID field is rendered only when `isEdit` is true.
   */
  authorisationID?: string;
  handleDeletion: () => void;
}

/**
 * Spread last on the inputs, so these values win over props of the same name written before it.
 */
const text = { showTextInputLabel: true, autoCorrect: false } as const;

export function AuthorisationFormFields({ isEdit, authorisationID, handleDeletion }: AuthorisationFormFieldsProps) {
  // The drop-down for this value is disabled in edit mode. The stored secret has the shape of its
  // type: JSON text for "username_and_password", plain text for the others. Another type would
  // leave a secret that no longer fits it.
  const type: string = useFormField("type").value;
  const purpose = "Description of what the secret is used for";
  return (
    <>
      {isEdit && <RecordIdField id={authorisationID} />}
      <AppFormField name="name" label="Secret name" placeholder="Secret name" isMandatory {...text} />
      <AppFormField
        name="description"
        label="Description"
        placeholder={
          type === "username_and_password"
            ? `${purpose}. Make sure the description is clear in case you intend to assign this secret to a Desktop agent.`
            : purpose
        }
        multiline
        textContainer={{ minHeight: 120 }}
        {...text}
      />
      <AppFormDropDown
        name="type"
        label="Type"
        showTextInputLabel
        isMandatory
        isElevated={false}
        disabled={isEdit}
        items={authorisationTypeOptions}
      />
      <Credentials type={type} isEdit={isEdit} />
      <RecordFormActions isEdit={isEdit} onDelete={handleDeletion} />
    </>
  );
}

/** Credentials that are passed to code and not sent with a request. */
const injectedTypes = ["password", "env", "generic"];

/**
 * The branches must agree with `secretOf` in the editor, which reads the secret from the field
 * shown here for the type: `clientSecret` for "oauth", the two desk fields for
 * "username_and_password" and `tokenSecret` otherwise. A name changed on one side only would save
 * a new record without its secret.
 */
function Credentials({ type, isEdit }: { type: string; isEdit: boolean }) {
  // The drop-down does not offer "none", but a record that holds it gets no credential inputs.
  if (type === "none") return null;
  if (type === "oauth") return <OAuthFields isEdit={isEdit} />;
  if (type === "username_and_password") {
    return (
      <>
        <SecretField
          name="desk_username"
          label="Username"
          isEdit={isEdit}
          placeholder="This username/email will be used by the desktop agents to access third-party apps"
          editPlaceholder="Username/Email cannot be changed after creation"
        />
        <SecretField
          name="desk_password"
          label="Password"
          isEdit={isEdit}
          placeholder="This password will be used by the desktop agents to access third-party apps"
          editPlaceholder="Passwords cannot be changed after creation"
        />
      </>
    );
  }
  // Affects the wording only: "env" gives the label "Secret" and "bearer" gives "Token", and both
  // fill `tokenSecret`.
  const isInjected = injectedTypes.includes(type);
  return (
    <SecretField
      name="tokenSecret"
      label={isInjected ? "Secret" : "Token"}
      isEdit={isEdit}
      placeholder={
        isInjected ? "The secret to use in an execution hook" : "The API key to use to authorise the request"
      }
      editPlaceholder="Secret cannot be changed after creation"
    />
  );
}

/**
 * The client ID, authorisation URL and grant type are required by the schema only while the type
 * is "oauth", the one case in which these inputs are shown. They stay required on editing, unlike
 * the client secret. The static arguments are edited as JSON, and `fieldsOf` passes them through
 * `fieldText` before they are saved.
 */
const OAuthFields = ({ isEdit }: { isEdit: boolean }) => (
  <>
    <AppFormField name="clientId" label="Client ID" placeholder="Client ID" isMandatory {...text} />
    <SecretField
      name="clientSecret"
      label="Client secret"
      isEdit={isEdit}
      placeholder="The secret to use to retrieve the bearer token"
      editPlaceholder="Secrets cannot be changed after creation"
    />
    <AppFormField
      name="authorizationBaseUrl"
      label="Authorisation URL"
      placeholder="Authorisation URL"
      isMandatory
      {...text}
    />
    <AppFormField name="grantType" label="Grant type" placeholder="The grant to retrieve" isMandatory {...text} />
    <AppFormField name="scope" label="Scope" placeholder="Scope" {...text} />
    <AppFormFieldJSONV2
      name="staticArgs"
      label="Static arguments"
      showTextInputLabel
      mode="code"
      hasTools={false}
      wrapperContainer={{ height: 180 }}
    />
  </>
);
