import { ClosesWithSaveContext, useChangesHere } from "@kit/foundation/unsavedChanges";
import {
  type CSSProperties,
  type KeyboardEvent,
  type ReactNode,
  type Ref,
  useCallback,
  useContext,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from "react";
import css from "./AppForm.module.css";
import { createForm, type FormSettings, type FormValues } from "./createForm";
import { FormCellContext } from "./formState";

export interface AppFormHandle {
  /** Puts the form back to its initial values. */
  resetForm: () => void;
}

export interface AppFormProps<Values extends FormValues> extends FormSettings<Values> {
  ref?: Ref<AppFormHandle>;
  /** Also called once with the first values. */
  onValuesChange?: (values: Values) => void;
  /** Enter in a field of one line sends the form, as in any sign-in. */
  isSentByEnter?: boolean;
  style?: CSSProperties;
  children?: ReactNode;
}

/** Holds the values of the fields inside it and checks them against a schema. */
export function AppForm<Values extends FormValues>({
  ref,
  onValuesChange,
  isSentByEnter = false,
  style,
  children,
  ...settings
}: AppFormProps<Values>) {
  const [{ cell, follow, hasChanges, pendingSave }] = useState(() => createForm(settings as FormSettings));
  useLayoutEffect(() => follow(settings as FormSettings));

  // Values that the screen has filled in by itself are no loss, so they don't count as the user's changes.
  const wasUsed = useRef(false);
  const noteUse = () => {
    wasUsed.current = true;
  };
  useChangesHere(
    useCallback(() => hasChanges() && wasUsed.current, [hasChanges]),
    pendingSave,
  );

  const isSaving = useSyncExternalStore(cell.subscribe, () => cell().isSaving);
  const isLocked = useContext(ClosesWithSaveContext) && isSaving;
  const focused = useRef<HTMLElement>(undefined);
  useEffect(() => {
    if (!isSaving) return;
    // A locked field and the disabled button lose the focus during the save. Afterwards the last focused field gets it
    // back.
    return () => {
      if (document.activeElement === document.body) focused.current?.focus({ preventScroll: true });
    };
  }, [isSaving]);

  function sendByEnter(event: KeyboardEvent) {
    const isInField = event.target instanceof HTMLInputElement && !event.nativeEvent.isComposing;
    if (event.key !== "Enter" || !isInField || cell().isSubmitting || !cell().dirty) return;
    // The next form may get the focus before the key is released. Its field would then receive the key too.
    event.preventDefault();
    cell()
      .submitForm()
      .catch((error) => console.error("Error submitting the form:", error));
  }

  const isShown = useRef(false);
  useLayoutEffect(() => {
    isShown.current = true;
    void cell().validateForm();
    return () => {
      isShown.current = false;
      // In development React runs each effect, its clean-up and the effect again. The form must not be reset between
      // them.
      queueMicrotask(() => isShown.current || cell().resetForm());
    };
  }, [cell]);

  // The form is drawn again at each key press only if it reports its values.
  const values = useSyncExternalStore(cell.subscribe, () => onValuesChange && (cell().values as Values));
  const valuesAsText = values && JSON.stringify(values);
  const reportValues = useEffectEvent(() => void (values && onValuesChange?.(values)));
  // biome-ignore lint/correctness/useExhaustiveDependencies: only changes that the text shows are reported
  useEffect(() => reportValues(), [valuesAsText]);

  useImperativeHandle(ref, () => ({ resetForm: () => cell().resetForm() }), [cell]);

  return (
    <FormCellContext value={cell}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the keys are those of the fields inside */}
      <div
        className={css.form}
        style={style}
        inert={isLocked}
        onFocusCapture={({ target }) => {
          focused.current = target;
        }}
        onClickCapture={noteUse}
        onInputCapture={noteUse}
        onChangeCapture={noteUse}
        onKeyDown={isSentByEnter ? sendByEnter : undefined}
      >
        {children}
      </div>
    </FormCellContext>
  );
}
