import { type FormikErrors, prepareDataForValidation, yupToFormErrors } from "formik";
import { type AnyObjectSchema, ValidationError } from "yup";

/** The errors that a schema finds, by field. Empty texts count as missing. */
export async function checkValues<Values extends object>(
  schema: AnyObjectSchema | undefined,
  values: Values,
): Promise<FormikErrors<Values>> {
  const data = prepareDataForValidation(values);
  try {
    // Traces of ninety errors would cost more than all the rest of a key press.
    await schema?.validate(data, { abortEarly: false, context: data, disableStackTrace: true });
    return {};
  } catch (error) {
    if (error instanceof ValidationError) return yupToFormErrors(error);
    throw error;
  }
}
