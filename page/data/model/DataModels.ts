import * as enumerations from "./enumerations";
import { models } from "./models";
import * as nonModelTypes from "./nonModelTypes";
import type { ModelRecord, ValuesOf } from "./notation";

/** Names a type for the local record store and makes its values. */
export interface RecordClass<Value> {
  readonly name: string;
  /** A record gets its `id` from the store that saves it. */
  new (values: Omit<Value, "id">): Value;
  /** A copy keeps the `id`, whatever `change` does. */
  copyOf(source: Value, change: (copy: Value) => void): Value;
}

type RecordClasses = { [Name in keyof typeof models]: RecordClass<ModelRecord<(typeof models)[Name]>> };
type ValueClasses = { [Name in keyof typeof nonModelTypes]: RecordClass<ValuesOf<(typeof nonModelTypes)[Name]>> };

/** Every enumeration and a class for every type, under its own name. Screens import single enumerations instead. */
export const DataModels = {
  ...enumerations,
  ...Object.fromEntries(
    [...Object.keys(models), ...Object.keys(nonModelTypes)].map((name) => [name, classNamed(name)]),
  ),
} as typeof enumerations & RecordClasses & ValueClasses;

function classNamed(name: string) {
  const classes = {
    [name]: class {
      id?: string;

      constructor(values: object) {
        Object.assign(this, values);
      }

      static copyOf(source: { id?: string }, change: (copy: object) => void) {
        const copy = new this(structuredClone({ ...source }));
        change(copy);
        copy.id = source.id;
        return copy;
      }
    },
  };
  return classes[name];
}
