import type { Authorisation } from "@page/data/model/integrations";
import { withoutBookkeeping } from "@page/data/records";
import type { StoredAuthorisation } from "@page/state/AppState";
import { object, type StringSchema, string } from "yup";
import { fieldText, parseField } from "../parseField";

/**
 * The form's values. For a new authorisation they hold the secrets themselves, which exist nowhere else in the page and
 * only until it is saved. For a stored one they hold the names under which the secrets are kept.
 */
export interface AuthorisationValues extends Partial<StoredAuthorisation> {
  desk_username?: string;
  desk_password?: string;
}

export const authorisationTypeOptions = [
  { value: "apikey", label: "API Key" },
  { value: "bearer", label: "Bearer" },
  { value: "oauth", label: "OAuth2" },
  { value: "password", label: "Password" },
  { value: "env", label: "Environment variable" },
  { value: "username_and_password", label: "Username and password (Desktop agent)" },
  { value: "generic", label: "Generic secret" },
];

export const newAuthorisation: AuthorisationValues = {
  name: "",
  description: "",
  scope: "",
  grantType: "",
  clientId: "",
  clientSecret: "",
  authorizationBaseUrl: "",
  tokenBaseUrl: "",
  type: "apikey",
};

export const storedAuthorisation = (authorisation: Authorisation): StoredAuthorisation => ({
  ...authorisation,
  staticArgs: parseField(authorisation.staticArgs),
});

export const valuesOf = (authorisation: StoredAuthorisation): AuthorisationValues => ({ ...authorisation });

/**
 * The fields that are stored in the record. The secrets service stores the secrets. `held` is the record that the
 * platform may already have.
 */
export function fieldsOf(values: AuthorisationValues, held?: Authorisation): Partial<Authorisation> {
  const { desk_username, desk_password, clientSecret, tokenSecret, ...fields } = values;
  return {
    ...withoutBookkeeping(fields),
    staticArgs: fields.staticArgs && fieldText(fields.staticArgs, held?.staticArgs, 2),
  };
}

export const authorisationSchema = (isEdit: boolean) => {
  const text = (label: string) => string().nullable().label(label);
  const requiredFor = (type: string, label: string) =>
    text(label).when("type", ([chosen], schema: StringSchema<string | null | undefined>) =>
      chosen === type ? schema.required() : schema,
    );
  // Nobody can enter a stored secret again, so the form must not require it.
  const secretFor = (type: string, label: string) => (isEdit ? text(label) : requiredFor(type, label));
  return object({
    type: string().required().label("Authentication Type"),
    name: string().required().max(255, "Too long, maximum of 255 characters are allowed.").label("Name"),
    description: text("Description").max(255),
    tokenSecret: secretFor("apikey", "API Key"),
    clientId: requiredFor("oauth", "Client ID"),
    clientSecret: secretFor("oauth", "Client Secret"),
    grantType: requiredFor("oauth", "Grant Type"),
    authorizationBaseUrl: requiredFor("oauth", "Authorization URL"),
    scope: text("Scope"),
    desk_username: secretFor("username_and_password", "Username"),
    desk_password: secretFor("username_and_password", "Password"),
  });
};
