import type * as enumerations from "./enumerations";
import type { models } from "./models";
import type * as nonModelTypes from "./nonModelTypes";

interface Scalars {
  ID: string;
  String: string;
  Int: number;
  Float: number;
  Boolean: boolean;
  /** ISO 8601 text. */
  AWSDateTime: string;
  /** Seconds or milliseconds since the epoch; each field says which. */
  AWSTimestamp: number;
  /** Text of a JSON value: read it with `readJson`, write it with `JSON.stringify`. */
  AWSJSON: string;
}

type TypeName = keyof Scalars | keyof typeof enumerations | keyof typeof nonModelTypes;

/** As GraphQL writes types. "[ChatMessage] by chatID" holds the messages whose `chatID` is this record's id. */
export type FieldText = `${TypeName}${"" | "!"}` | `[${TypeName}${"" | "!"}]` | `[${string}] by ${string}`;

export type Fields = Record<string, FieldText>;

/** What the table says of one record type. */
export interface ModelDefinition<F extends Fields = Fields, Name extends string = string> {
  fields: F;
  /** Each key's root field with its partition field and, where there is one, its sort field. */
  keys?: Record<string, readonly [Name, Name?]>;
  /** "owner": only for the user named in `owner`. "functions": for the platform's own functions too. */
  access?: "owner" | "functions";
}

export const model = <const F extends Fields>(definition: ModelDefinition<F, keyof F & string>) => definition;
export const nonModelType = <const F extends Fields>(fields: F) => fields;

type Bare<Text> = Text extends `${infer Name}!` ? Name : Text;

type Named<Name> = Name extends keyof Scalars
  ? Scalars[Name]
  : Name extends keyof typeof enumerations
    ? (typeof enumerations)[Name][keyof (typeof enumerations)[Name]]
    : Name extends keyof typeof nonModelTypes
      ? ValuesOf<(typeof nonModelTypes)[Name]>
      : never;

type ChildRecord<Name> = Name extends keyof typeof models ? ModelRecord<(typeof models)[Name]> : never;

type ValueOf<Text> = Text extends `[${infer Child}] by ${string}`
  ? Partial<Page<ChildRecord<Child>>>
  : Text extends `[${infer Item}]`
    ? Named<Bare<Item>>[]
    : Named<Bare<Text>>;

type RequiredNames<F> = { [Name in keyof F]: F[Name] extends `${string}!` ? Name : never }[keyof F];
type Picked<F, Names extends keyof F> = { -readonly [Name in Names]: ValueOf<F[Name]> };
type OrNull<T> = { [Name in keyof T]?: T[Name] | null };

/** The values of a non-model type. */
export type ValuesOf<F> = Picked<F, RequiredNames<F>> & OrNull<Picked<F, Exclude<keyof F, RequiredNames<F>>>>;

/** A record as the platform returns it. */
export type ModelRecord<M extends ModelDefinition> = ValuesOf<M["fields"]> & VersionFields;

/** The platform adds these to every record. */
export interface VersionFields {
  /** Every update and delete carries the current value. */
  _version?: number;
  /** Deleted records still come in lists and events. */
  _deleted?: boolean | null;
  /** Milliseconds since the epoch. */
  _lastChangedAt?: number;
  __typename?: string;
}

/** What every record carries besides its own fields. */
export interface VersionedRecord extends VersionFields {
  id: string;
  createdAt?: string | null;
  updatedAt?: string | null;
}

/**
 * The answer of list and index queries. A record's child records come in this form too, but without items when the
 * record itself is part of a page.
 */
export interface Page<Item> {
  items: Item[];
  /** Absent or null on the last page. */
  nextToken?: string | null;
  startedAt?: number | null;
}
