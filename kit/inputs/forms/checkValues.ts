import { type AnyObjectSchema, ValidationError } from "yup";
import { getIn, setIn } from "./fieldPath";

/** By field; of a nested schema a record or a list of its own. */
export type FormErrors = Record<string, unknown>;

/** Where the error of a rule stands that looks at several fields and belongs to none. */
export const wholeForm = "";

/** Records and lists are never changed in place: with each key press only what leads to the text is looked at again. */
const lookedAt = new WeakMap<object, unknown>();

/** Empty texts count as missing. */
function withoutEmptyTexts(value: unknown): unknown {
  if (value === "") return undefined;
  if (typeof value !== "object" || value === null) return value;
  if (!Array.isArray(value) && Object.getPrototypeOf(value) !== Object.prototype) return value;
  if (!lookedAt.has(value)) {
    const filled = Array.isArray(value)
      ? value.map(withoutEmptyTexts)
      : Object.fromEntries(Object.entries(value).map(([name, member]) => [name, withoutEmptyTexts(member)]));
    lookedAt.set(value, filled);
  }
  return lookedAt.get(value);
}

/** The first error that a schema finds in each field. */
export async function checkValues(schema: AnyObjectSchema | undefined, values: object): Promise<FormErrors> {
  const data = withoutEmptyTexts(values);
  try {
    // Traces of ninety errors would cost more than all the rest of a key press.
    await schema?.validate(data, { abortEarly: false, context: data as object, disableStackTrace: true });
    return {};
  } catch (error) {
    if (!(error instanceof ValidationError)) throw error;
    let errors: FormErrors = {};
    for (const { path, message } of error.inner.length > 0 ? error.inner : [error]) {
      if (!path) errors = { ...errors, [wholeForm]: message };
      else if (getIn(errors, path) === undefined) errors = setIn(errors, path, message);
    }
    return errors;
  }
}
