import type { models } from "@page/data/model/models";
import type { RecordOf as ModelRecord } from "@page/data/model/notation";

/** The name of a record type, as in "ChatMessage". */
export type ModelName = keyof typeof models;

/** A record as the platform holds it: its child records are asked for, never stored. */
export type RecordOf<Name extends ModelName> = ModelRecord<(typeof models)[Name]>;

/** What a record needs to be created; the platform adds the rest. */
export type NewRecord<Name extends ModelName> = Omit<RecordOf<Name>, "id"> & { id?: string };
