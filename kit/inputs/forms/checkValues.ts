import { type AnyObjectSchema, ValidationError } from "yup";
import { getIn, setIn } from "./fieldPath";

/** By field; of a nested schema a record or a list of its own. */
export type FormErrors = Record<string, unknown>;

/** Where the error of a rule stands that looks at several fields and belongs to none. */
export const wholeForm = "";

/** Empty texts count as missing. */
function withoutEmptyTexts(value: unknown): unknown {
  if (value === "") return undefined;
  if (Array.isArray(value)) return value.map(withoutEmptyTexts);
  if (typeof value !== "object" || value === null || Object.getPrototypeOf(value) !== Object.prototype) return value;
  return Object.fromEntries(Object.entries(value).map(([name, member]) => [name, withoutEmptyTexts(member)]));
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
