import type { StoredFields } from "@page/controls/records/storedFields";
import type { EntityAI } from "@page/data/model/knowledge";
import { object, string } from "yup";

export type EntityValues = Partial<
  Pick<EntityAI, "label" | "description" | "emoji" | "backgroundColor" | "parentEntity">
>;

export const newEntity: EntityValues = { label: "", description: "", emoji: "" };

export const valuesOf = (entity: EntityAI): EntityValues => ({ ...entity });

/** The fields to store when an entity has changed. */
export const fieldsOf = (values: EntityValues) =>
  ({
    label: values.label ?? "",
    emoji: values.emoji || "",
    backgroundColor: values.backgroundColor || "#fff",
    parentEntity: values.parentEntity ?? null,
    description: values.description || "",
  }) satisfies StoredFields<EntityAI, keyof EntityValues>;

const optionalText = string().nullable();

const schemaOf = (typeLabel: string) =>
  object({
    label: string().required().label(`${typeLabel} name`),
    description: optionalText,
    backgroundColor: string().required().label("Color"),
    parentEntity: optionalText,
    emoji: optionalText,
  });
export const entitySchemas = { intent: schemaOf("Intent"), ner: schemaOf("NER"), topic: schemaOf("Topic") };
