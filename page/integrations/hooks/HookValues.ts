import type { Authorisation, CustomCodeExecutionEnvironment } from "@page/data/model/integrations";
import { withoutBookkeeping } from "@page/data/records";
import type { KnowledgeDocument, StaticDocument, StoredHook } from "@page/state/AppState";
import { object, string } from "yup";
import { parseField } from "../parseField";

interface Option {
  value: string;
  label: string;
  backgroundColor?: string;
}
interface SecretOption extends Option {
  /** As the hook holds it: the authorisation's id, or that with the workspace's id before it. */
  reference: string;
}
type DocumentOption = Option & StaticDocument;

/** What the form holds. */
export interface HookValues extends Partial<Omit<StoredHook, "customExecutionSecrets" | "staticDocs">> {
  customExecutionSecrets?: SecretOption[];
  staticDocs?: DocumentOption[] | null;
}

export const newHook: HookValues = {
  name: "",
  description: "",
  functionName: "",
  availableLibraries: "",
  customExecutionInstructions: "",
  customExecutionCode: "",
  allowExternalAPI: false,
  hardcodedScript: false,
  isTemplate: false,
  staticDocs: null,
};

export const hookSchema = object({
  name: string()
    .required()
    .matches(/^\w+$/, "Only alphanumeric characters and underscores are allowed without spaces.")
    .max(64, "Too long, maximum of 64 characters are allowed.")
    .label("Name"),
  description: string().required().max(255).label("Description"),
});

export const storedHook = (hook: CustomCodeExecutionEnvironment): StoredHook => ({
  ...hook,
  customExecutionSecrets: parseField<string[]>(hook.customExecutionSecrets),
  staticDocs: parseField<StaticDocument[]>(hook.staticDocs),
});

const colour = "var(--primary)";

export const secretOption = ({ id, name }: Authorisation, reference = id): SecretOption => ({
  value: id,
  label: name,
  reference,
  backgroundColor: colour,
});

export const documentOption = ({ id, title, external_path }: StaticDocument | KnowledgeDocument): DocumentOption => ({
  id: String(id),
  value: String(id),
  label: title ?? "",
  title,
  external_path,
  backgroundColor: colour,
});

const authorisationIdOf = (reference: string) => reference.slice(reference.lastIndexOf("/") + 1);

export const valuesOf = (hook: StoredHook, authorisations: readonly Authorisation[]): HookValues => ({
  ...hook,
  customExecutionSecrets: (hook.customExecutionSecrets ?? []).flatMap((reference) => {
    const authorisation = authorisations.find(({ id }) => id === authorisationIdOf(reference));
    return authorisation ? [secretOption(authorisation, reference)] : [];
  }),
  staticDocs: (hook.staticDocs ?? []).map(documentOption),
});

/**
 * The form's values as the platform keeps them. `opened` is the hook with what the form has shown of it: secrets that it
 * could not show stay.
 */
export function fieldsOf(values: HookValues, opened?: { hook: StoredHook; shown: HookValues }) {
  const { customExecutionSecrets: secrets, staticDocs: documents, ...fields } = values;
  const shown = new Set(opened?.shown.customExecutionSecrets?.map(({ reference }) => reference));
  const hidden = (opened?.hook.customExecutionSecrets ?? []).filter((reference) => !shown.has(reference));
  return {
    ...withoutBookkeeping(fields),
    customExecutionSecrets: secrets && JSON.stringify([...secrets.map(({ reference }) => reference), ...hidden]),
    staticDocs:
      documents && JSON.stringify(documents.map(({ id, external_path, title }) => ({ id, external_path, title }))),
  };
}
