import type { ObservableValue } from "@kit/foundation/ObservableValue";
import { createContext, useCallback, useContext, useId, useRef, useSyncExternalStore } from "react";
import { createForm, type FormState, type FormValues } from "./createForm";
import { getIn } from "./fieldPath";

export type { FormState, FormValues };

/**
 * Holds the cell with the form's state. The cell stays the same, so a state change only draws the components that have
 * read a changed part.
 */
export const FormCellContext = createContext<ObservableValue<FormState>>(
  createForm({ initialValues: {}, onSubmit() {} }).cell,
);

export const useFormCell = () => useContext(FormCellContext);

/** Reads a part of the form's state. The component is drawn again only when this part changes. */
export function useFormPart<Part>(select: (form: FormState) => Part): Part {
  const cell = useFormCell();
  return useSyncExternalStore(cell.subscribe, () => select(cell()));
}

/** Reads the whole state of the form. The component is drawn again at each key press. */
export const useFormContext = <Values extends FormValues = FormValues>() =>
  useFormPart((form) => form) as FormState<Values>;

/** Joins the messages of a nested schema into one text. */
function textOf(error: unknown): string | undefined {
  if (typeof error === "string") return error || undefined;
  if (typeof error !== "object" || error === null) return undefined;
  const sentences = new Set(Object.values(error).map(textOf).filter(Boolean));
  return [...sentences].join(". ") || undefined;
}

/** Whether the user has visited the field. A flag for a record applies to everything in it. */
const isTouched = (touched: unknown, name: string) =>
  Boolean(getIn(touched, name)) || (touched as Record<string, unknown>)[name.split(/[.[]/, 1)[0] as string] === true;

const factsOf = (form: FormState, name: string) => ({
  value: getIn(form.values, name) as FormValues[string],
  initialValue: getIn(form.initialValues, name) as FormValues[string],
  error: getIn(form.errors, name),
  isTouched: isTouched(form.touched, name),
  pendingEntry: form.pendingEntries[name],
});
type FieldFacts = ReturnType<typeof factsOf>;

/** A field of the form around it. The name may be a path: "schedule.frequency" or "hooks[0].name". */
export function useFormField(name: string, label?: string) {
  const cell = useFormCell();
  const errorId = useId();
  const latest = useRef<FieldFacts>(undefined);
  const facts = useSyncExternalStore(cell.subscribe, () => {
    const current = factsOf(cell(), name);
    const held = latest.current;
    if (!held || Object.keys(current).some((key) => !Object.is(current[key as "value"], held[key as "value"]))) {
      latest.current = current;
    }
    return latest.current as FieldFacts;
  });
  const error = textOf(facts.error);
  return {
    value: facts.value,
    initialValue: facts.initialValue,
    pendingEntry: facts.pendingEntry,
    error,
    /** The error, but only after the user has visited the field. */
    shownError: facts.isTouched ? error : undefined,
    errorId,
    setValue: (newValue: unknown) => cell().setFieldValue(name, newValue),
    markTouched: () => cell().setFieldTouched(name),
    /** The ref for the field's element. The user is led there from the field's error. */
    place: useCallback(
      (element: HTMLElement | null) => (element ? cell().places.addField(name, { element, label }) : undefined),
      [cell, name, label],
    ),
  };
}

export type FormField = ReturnType<typeof useFormField>;

/** The attributes by which a screen reader tells that an input is wrong, and why. */
export const errorAttributes = (error: string | undefined, errorId: string) =>
  error ? { "aria-invalid": true, "aria-describedby": errorId } : {};
