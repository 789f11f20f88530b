import type { models } from "@page/data/model/models";
import type { ModelRecord } from "@page/data/model/notation";

/** The name of a record type, such as "ChatMessage". */
export type ModelName = keyof typeof models;

/** A record as the platform stores it. Child records are not part of it. */
export type RecordOf<Name extends ModelName> = ModelRecord<(typeof models)[Name]>;

/** The fields for a new record. The platform adds the others. */
export type NewRecord<Name extends ModelName> = Omit<RecordOf<Name>, "id"> & { id?: string };
