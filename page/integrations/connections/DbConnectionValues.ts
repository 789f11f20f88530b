import type { DatabaseConnection } from "@page/data/model/integrations";
import { withoutBookkeeping } from "@page/data/records";
import { number, object, string } from "yup";

/** The form's values. The password exists only here, and only until a new connection is saved. */
export interface DbConnectionValues extends Partial<DatabaseConnection> {
  password?: string;
}

export const dbConnectionTypes = [
  { value: "sql", label: "Microsoft SQL Server" },
  { value: "oracle", label: "Oracle" },
  { value: "mysql", label: "MySQL" },
  { value: "postgressql", label: "PostgresSQL" },
];

export const newDbConnection: DbConnectionValues = {
  name: "",
  description: "",
  type: "sql",
  host: "",
  port: "",
  username: "",
  passwordSecret: "",
  database: "",
};

export const valuesOf = (connection: DatabaseConnection): DbConnectionValues => ({ ...connection });

/** The fields that are stored in the record. The password is not among them: the secrets service stores it. */
export const fieldsOf = ({ password, ...values }: DbConnectionValues): Partial<DatabaseConnection> => ({
  ...withoutBookkeeping(values),
  type: values.type?.toLowerCase(),
});

const requiredText = (label: string) => string().required().max(255).label(label);
const password = string().max(255).label("Password");

export const dbConnectionSchema = (isEdit: boolean) =>
  object({
    name: string().required().max(255, "Too long, maximum of 255 characters are allowed.").label("Name"),
    description: string().nullable().max(255).label("Description"),
    type: requiredText("DB Type"),
    host: requiredText("Host"),
    port: number()
      .transform((value, typed) => (typed === "" ? undefined : value))
      .typeError("Port must be a number")
      .required()
      .max(65535)
      .label("Port"),
    username: requiredText("Username"),
    password: isEdit ? password : password.required(),
  });
