import { observableValue } from "@kit/foundation/ObservableValue";
import { type FormikConfig, useFormik } from "formik";
import {
  type CSSProperties,
  type ReactNode,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useState,
} from "react";
import type { AnyObjectSchema } from "yup";
import css from "./AppForm.module.css";
import { checkValues } from "./checkValues";
import { FormCellContext, type FormState, type FormValues } from "./formState";

export interface AppFormHandle {
  /** Puts the form back to its initial values. */
  resetForm: () => void;
}

type FormOptions<Values extends FormValues> = Pick<
  FormikConfig<Values>,
  "initialValues" | "initialErrors" | "initialTouched" | "enableReinitialize" | "onReset"
>;

/** `enableReinitialize` lets the form take new `initialValues`; they are compared by content. */
export interface AppFormProps<Values extends FormValues> extends FormOptions<Values> {
  ref?: Ref<AppFormHandle>;
  validationSchema?: AnyObjectSchema;
  /** Called when the values are valid; `changed` tells whether a member is another than in `initialValues`. */
  onSubmit: (values: Values, changed: boolean) => unknown;
  /** Also called once with the first values. */
  onValuesChange?: (values: Values) => void;
  /** Resets the form as soon as `onSubmit` has returned. */
  requiresReset?: boolean;
  style?: CSSProperties;
  children?: ReactNode;
}

function hasChanged(initialValues: FormValues, values: FormValues): boolean {
  const names = Object.keys(initialValues);
  return (
    names.length !== Object.keys(values).length ||
    names.some((name) => !Object.hasOwn(values, name) || values[name] !== initialValues[name])
  );
}

/** Holds the values of the fields inside it and checks them against a schema. */
export function AppForm<Values extends FormValues>({
  ref,
  validationSchema,
  onSubmit,
  onValuesChange,
  requiresReset = false,
  style,
  children,
  ...options
}: AppFormProps<Values>) {
  const { initialValues } = options;
  const [resetCount, setResetCount] = useState(0);
  const formik = useFormik<Values>({
    ...options,
    // Checked below instead: once for all values that were set together.
    validateOnChange: false,
    validateOnBlur: false,
    validate: (values) => checkValues(validationSchema, values),
    onReset(values, helpers) {
      setResetCount((count) => count + 1);
      return options.onReset?.(values, helpers);
    },
    async onSubmit(values, helpers) {
      const outcome = onSubmit(values, hasChanged(initialValues, values));
      if (requiresReset) helpers.resetForm();
      await outcome;
    },
  });
  const { values, errors, touched, validateForm, setValues, resetForm } = formik;
  // biome-ignore lint/correctness/useExhaustiveDependencies: all else follows from these, or nobody draws it
  const form = useMemo(
    () => ({ ...formik, validationSchema, resetCount }) as unknown as FormState,
    [values, errors, touched, formik.initialValues, validationSchema, resetCount],
  );
  const [cell] = useState(() => observableValue(form));
  useLayoutEffect(() => cell(form), [cell, form]);

  const start = useEffectEvent(() => void setValues(initialValues));
  const end = useEffectEvent(() => resetForm());
  useLayoutEffect(() => {
    // The form begins with deep copies, in which every list would count as changed.
    start();
    return () => end();
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a reset drops the errors, and another schema finds others
  useEffect(() => void validateForm(values), [values, validationSchema, resetCount, validateForm]);

  const valuesAsText = onValuesChange && JSON.stringify(values);
  const reportValues = useEffectEvent(() => onValuesChange?.(values));
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change that the text does not show is none
  useEffect(() => reportValues(), [valuesAsText]);

  useImperativeHandle(ref, () => ({ resetForm: () => resetForm() }), [resetForm]);

  return (
    <FormCellContext value={cell}>
      <div className={css.form} style={style}>
        {children}
      </div>
    </FormCellContext>
  );
}
