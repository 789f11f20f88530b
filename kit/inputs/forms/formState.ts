import { type ObservableValue, observableValue } from "@kit/foundation/ObservableValue";
import { type FormikContextType, getIn } from "formik";
import { createContext, useContext, useId, useSyncExternalStore } from "react";

// biome-ignore lint/suspicious/noExplicitAny: each screen has its own record
export type FormValues = Record<string, any>;
export type FormState = FormikContextType<FormValues> & {
  /** Grows whenever the form goes back to its initial values. */
  resetCount: number;
};

/** Holds the form's newest state. As the cell itself never changes, only those are drawn again who read something new. */
export const FormCellContext = createContext<ObservableValue<FormState>>(observableValue({} as FormState));

export const useFormCell = () => useContext(FormCellContext);

/** One fact about the form. Its reader is drawn again when the fact changes, not when the form does. */
export function useFormPart<Part>(select: (form: FormState) => Part): Part {
  const cell = useFormCell();
  return useSyncExternalStore(cell.subscribe, () => select(cell()));
}

/** The whole form, for parts of a screen that need all of it: they are drawn again at each key press. */
export const useFormContext = <Values extends FormValues = FormValues>() =>
  useFormPart((form) => form) as unknown as FormikContextType<Values>;

/** An error may be a record or a list when the field's schema is nested. */
const textOf = (error: unknown): string | undefined =>
  error === undefined || error === null || typeof error === "string" ? (error ?? undefined) : JSON.stringify(error);

/** A field of the form around it. The name may be a path: "schedule.frequency" or "hooks[0].name". */
export function useFormField(name: string) {
  const cell = useFormCell();
  const errorId = useId();
  const value = useFormPart((form) => getIn(form.values, name));
  const initialValue = useFormPart((form) => getIn(form.initialValues, name));
  const error = textOf(useFormPart((form) => getIn(form.errors, name)));
  const isTouched = useFormPart((form) => Boolean(getIn(form.touched, name)));
  return {
    value,
    initialValue,
    error,
    /** The error once the user has been at the field. */
    shownError: isTouched ? error : undefined,
    errorId,
    setValue: (newValue: unknown) => void cell().setFieldValue(name, newValue),
    markTouched: () => void cell().setFieldTouched(name, true),
  };
}

/** Tells readers of an input that it is wrong, and why. */
export const errorAttributes = (error: string | undefined, errorId: string) =>
  error ? { "aria-invalid": true, "aria-describedby": errorId } : {};
