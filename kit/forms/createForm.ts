import { type ObservableValue, observableValue } from "@kit/foundation/ObservableValue";
import type { AnyObjectSchema } from "yup";
import { checkValues, type FormErrors } from "./checkValues";
import { setIn } from "./fieldPath";
import { createFormPlaces, type FormPlaces } from "./formPlaces";
import { isSameContent, isSameEntry } from "./isSameContent";
import { renewValues } from "./renewValues";

// biome-ignore lint/suspicious/noExplicitAny: each screen has its own record
export type FormValues = Record<string, any>;

/** What somebody has entered in a field and the field does not hold yet: it counts as a change and is kept until then. */
export interface PendingEntry {
  content: unknown;
  /** Why it can't be the field's value. While there is one, the form can't be sent. */
  problem?: string;
  /** Makes it the field's value: the form is about to be sent. */
  confirm?: () => void;
}

export interface FormState<Values extends FormValues = FormValues> {
  values: Values;
  initialValues: Values;
  errors: FormErrors;
  /** By field name; a flag for a record or a list stands for all that it holds. */
  touched: Record<string, unknown>;
  pendingEntries: Readonly<Record<string, PendingEntry>>;
  isValid: boolean;
  /** The values differ from the initial ones, or something is still to become a value. */
  dirty: boolean;
  /** How often somebody tried to send the form since it began or was reset. */
  submitCount: number;
  /** Why the form was not sent, where no field on the screen says so. */
  refusal?: string;
  /** From the press on "Save" until `onSubmit` is done: a second press does nothing. */
  isSubmitting: boolean;
  /** Somebody waits for what `onSubmit` has begun. */
  isSaving: boolean;
  validationSchema?: AnyObjectSchema;
  places: FormPlaces;

  setFieldValue: (name: string, value: unknown) => void;
  setFieldTouched: (name: string, isTouched?: boolean) => void;
  setPendingEntry: (name: string, entry: PendingEntry | undefined) => void;
  setValues: (values: Values) => void;
  /** They stay until the values change. */
  setErrors: (errors: FormErrors) => void;
  validateForm: () => Promise<FormErrors>;
  /** While the form is being sent already, gives that attempt. */
  submitForm: () => Promise<void>;
  resetForm: () => void;
  /** Called before the form is sent or left, for editors that report what is typed a little later. */
  addEditor: (finishTyping: () => void) => () => void;
}

export interface FormSettings<Values extends FormValues = FormValues> {
  initialValues: Values;
  initialErrors?: FormErrors;
  initialTouched?: Record<string, unknown>;
  /** Lets the form take new `initialValues`, compared by content. What somebody has changed stays. */
  enableReinitialize?: boolean;
  validationSchema?: AnyObjectSchema;
  /**
   * Called when the values are valid; `changed` tells whether a member is another than in `initialValues`. Until its
   * promise has settled the form can't be sent again. With the answer true the sent values count as saved.
   */
  onSubmit: (values: Values, changed: boolean) => unknown;
  onReset?: (values: Values, form: FormState) => void;
  /** Resets the form once `onSubmit` is done. A save that fails leaves every word. */
  requiresReset?: boolean;
}

export interface Form {
  cell: ObservableValue<FormState>;
  /** Takes the newest settings. */
  follow: (settings: FormSettings) => void;
  /** Whether something would be lost with the form. What is being saved is not. */
  hasChanges: () => boolean;
  /** The save under way, for whoever wants to leave meanwhile. */
  pendingSave: () => Promise<void> | undefined;
}

function hasChanged(initialValues: FormValues, values: FormValues): boolean {
  const names = Object.keys(initialValues);
  return (
    names.length !== Object.keys(values).length ||
    names.some((name) => !Object.hasOwn(values, name) || values[name] !== initialValues[name])
  );
}

const hasEntries = (entries: FormState["pendingEntries"]) => Object.keys(entries).length > 0;

/** The state of a form and all that is done with it. Each change is there at once, before anything is drawn. */
export function createForm(firstSettings: FormSettings): Form {
  let settings = firstSettings;
  /** The initial values as they were given when the form last took them. */
  let takenValues = firstSettings.initialValues;
  let foundErrors: FormErrors = firstSettings.initialErrors ?? {};
  let submission: Promise<void> | undefined;
  let submittingEvent: Event | undefined;
  const editors = new Set<() => void>();

  function change(part: Partial<FormState>) {
    const next = { ...cell(), ...part };
    if ("values" in part || "initialValues" in part || "pendingEntries" in part) {
      next.dirty = hasEntries(next.pendingEntries) || !isSameEntry(next.values, next.initialValues);
    }
    next.isValid = !Object.values(next.errors).some(Boolean);
    cell(next);
  }

  function withProblems(errors: FormErrors, entries: FormState["pendingEntries"]): FormErrors {
    const problems = Object.entries(entries).filter(([, { problem }]) => problem);
    return problems.reduce((all, [name, { problem }]) => setIn(all, name, problem), errors);
  }

  let lastCheck = 0;
  async function check(): Promise<FormErrors> {
    lastCheck += 1;
    const number = lastCheck;
    const found = await checkValues(settings.validationSchema, cell().values);
    const errors = withProblems(found, cell().pendingEntries);
    // Newer values may have been judged sooner.
    if (number === lastCheck) {
      foundErrors = found;
      if (!isSameContent(errors, cell().errors)) change({ errors });
    }
    return errors;
  }

  let isCheckDue = false;
  /** Once for all values that are set together. */
  function checkSoon() {
    if (isCheckDue) return;
    isCheckDue = true;
    queueMicrotask(() => {
      isCheckDue = false;
      check().catch((error) => console.error("A form could not be checked:", error));
    });
  }

  function setPendingEntries(pendingEntries: FormState["pendingEntries"]) {
    change({ pendingEntries, errors: withProblems(foundErrors, pendingEntries) });
  }

  function without(name: string) {
    const { [name]: _dropped, ...others } = cell().pendingEntries;
    return others;
  }

  function setValues(values: FormValues) {
    change({ values });
    checkSoon();
  }

  const finishTyping = () => {
    for (const finish of editors) finish();
  };

  async function submit(): Promise<void> {
    finishTyping();
    for (const [name, { confirm, problem }] of Object.entries(cell().pendingEntries)) {
      confirm?.();
      // Nobody could correct a field that another choice has taken away.
      if (problem && !cell().places.has(name)) setPendingEntries(without(name));
    }
    let values: FormValues;
    let errors: FormErrors;
    do {
      values = cell().values;
      errors = await check();
    } while (values !== cell().values);

    const isRefused = Object.values(errors).some(Boolean);
    const names = Object.keys({ ...values, ...errors });
    const { places, touched, submitCount } = cell();
    const problems = places.problemsOf(errors, settings.validationSchema);
    const first = problems.find(({ name }) => places.has(name));
    change({
      submitCount: submitCount + 1,
      touched: isRefused ? Object.fromEntries(names.map((name) => [name, true])) : touched,
      refusal: first ? undefined : problems[0]?.message,
    });
    if (first) places.lead(first.name);
    if (isRefused) return;

    // Built anew by each drawing, the same initial values are still the same.
    const initialValues = isSameContent(settings.initialValues, takenValues) ? takenValues : settings.initialValues;
    const answer = settings.onSubmit(values, hasChanged(initialValues, values));
    if (answer instanceof Promise) change({ isSaving: true });
    const outcome = answer instanceof Promise ? await answer : answer;
    // What was typed meanwhile is another text.
    if (settings.requiresReset) cell().values === values && resetForm();
    else if (outcome === true) change({ initialValues: values });
  }

  /** A record may show for a moment what is being saved, and then again what it held before. */
  function renewInitialValues() {
    const { initialValues, enableReinitialize } = settings;
    if (!enableReinitialize || submission || isSameContent(initialValues, takenValues)) return;
    const values = renewValues(cell().initialValues, initialValues, cell().values) as FormValues;
    takenValues = initialValues;
    change({ initialValues, values });
    checkSoon();
  }

  function submitForm(): Promise<void> {
    if (submission) return submission;
    submittingEvent = window.event;
    change({ isSubmitting: true });
    submission = submit().finally(() => {
      submission = undefined;
      change({ isSubmitting: false, isSaving: false });
      renewInitialValues();
    });
    return submission;
  }

  function resetForm() {
    const { initialValues } = cell();
    foundErrors = settings.initialErrors ?? {};
    settings.onReset?.(cell().values, cell());
    change({
      values: initialValues,
      errors: foundErrors,
      touched: settings.initialTouched ?? {},
      pendingEntries: {},
      submitCount: 0,
      refusal: undefined,
    });
    checkSoon();
  }

  const cell: ObservableValue<FormState> = observableValue<FormState>({
    values: firstSettings.initialValues,
    initialValues: firstSettings.initialValues,
    errors: foundErrors,
    touched: firstSettings.initialTouched ?? {},
    pendingEntries: {},
    isValid: Object.keys(foundErrors).length === 0,
    dirty: false,
    submitCount: 0,
    isSubmitting: false,
    isSaving: false,
    validationSchema: firstSettings.validationSchema,
    places: createFormPlaces(),

    setFieldValue(name, value) {
      if (name in cell().pendingEntries) setPendingEntries(without(name));
      setValues(setIn(cell().values, name, value));
    },
    setFieldTouched: (name, isTouched = true) => change({ touched: setIn(cell().touched, name, isTouched) }),
    setPendingEntry: (name, entry) =>
      setPendingEntries(entry ? { ...cell().pendingEntries, [name]: entry } : without(name)),
    setValues,
    setErrors: (errors) => change({ errors }),
    validateForm: check,
    submitForm,
    resetForm,
    addEditor(finish) {
      editors.add(finish);
      return () => void editors.delete(finish);
    },
  });

  return {
    cell,
    follow(newest) {
      const { validationSchema } = newest;
      settings = newest;
      renewInitialValues();
      if (validationSchema !== cell().validationSchema) {
        change({ validationSchema });
        checkSoon();
      }
    },
    hasChanges() {
      if (submission) return false;
      finishTyping();
      const { dirty, values, pendingEntries } = cell();
      // A saved record comes back as new initial values, also to a form that doesn't take them.
      return dirty && (hasEntries(pendingEntries) || !isSameEntry(values, settings.initialValues));
    },
    // The press on "Save" may itself lead on to another screen.
    pendingSave: () => (window.event === submittingEvent ? undefined : submission),
  };
}
