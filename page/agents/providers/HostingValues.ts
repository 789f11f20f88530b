import type { Hosting } from "@page/data/model/agents";
import { HostingType } from "@page/data/model/enumerations";
import { withoutBookkeeping } from "@page/data/records";
import { object, string } from "yup";
import { providerTypeOf } from "./providerTypes";

/**
 * The form's values. In a new provider `tokenSecret` is the key itself; in a stored one it is the name under which the
 * key is kept.
 */
export type HostingValues = Pick<
  Hosting,
  | "name"
  | "description"
  | "tokenSecret"
  | "endpoint"
  | "modelName"
  | "customModel"
  | "apiVersion"
  | "type"
  | "baseModel"
> &
  Partial<Hosting>;

export const newHosting: HostingValues = {
  name: "",
  description: "",
  tokenSecret: "",
  endpoint: "",
  modelName: "",
  customModel: false,
  apiVersion: null,
  type: HostingType.OLLAMA,
  baseModel: null,
};

export const valuesOf = (hosting: Hosting): HostingValues => ({ ...hosting });

const customBaseModel = "mistralai/Mistral-7B-Instruct-v0.1";

/** The fields that are stored in the record. The key is not among them: the secrets service stores it. */
export const fieldsOf = ({ tokenSecret, ...values }: HostingValues): Partial<Hosting> => ({
  ...withoutBookkeeping(values),
  baseModel: values.customModel ? customBaseModel : null,
});

export const hostingSchema = object({
  name: string()
    .required()
    .matches(/^\w+$/, "Only alphanumeric characters and underscores are allowed without spaces.")
    .max(64, "Too long, maximum of 64 characters are allowed.")
    .label("Provider name"),
  description: string().nullable().max(255).label("Description"),
  type: string().required().label("Type"),
  tokenSecret: string()
    .nullable()
    .label("API Key")
    .when("type", ([type], schema) => (providerTypeOf(type).key === "required" ? schema.required() : schema)),
});
