import { Assets } from "@kit/foundation/Assets";
import { useChangesHere } from "@kit/foundation/unsavedChanges";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { useTranslate } from "@kit/text/translation";
import {
  type CSSProperties,
  type KeyboardEvent,
  type ReactNode,
  useCallback,
  useEffect,
  useEffectEvent,
  useId,
  useRef,
  useState,
} from "react";
import { AppInputLabel } from "../AppInputLabel";
import { AppTrackSlider, type AppTrackSliderProps } from "../sliders/AppTrackSlider";
import css from "./AppSecureTextInput.module.css";
import { AppTextInput, type AppTextInputProps } from "./AppTextInput";

type InlineValue = string | number | null | undefined;

type SliderSettings = Pick<
  AppTrackSliderProps,
  "minimumValue" | "maximumValue" | "step" | "showValue" | "valueLabel" | "unitLabel" | "visualMultiplier"
>;

/** All other properties are passed on to the editor: an AppTextInput or an AppTrackSlider. */
export interface AppSecureTextInputProps
  extends Omit<AppTextInputProps, "value" | "inputType" | "ref" | "step">,
    SliderSettings {
  /** Shows the editor; the caller changes it when an icon is pressed. */
  isEditable?: boolean;
  inputType?: "TEXT" | "SLIDER";
  /** Shown while the value isn't being edited. Editing starts from it. */
  initialValue?: InlineValue;
  /** The value in the editor, if the caller holds it. It then also needs `onEditedValueChange`. */
  editedValue?: InlineValue;
  onEditedValueChange?: (value: InlineValue) => void;
  /** A row of 36 pixels: the name left, the value right. */
  isCompact?: boolean;
  isEditEnabled?: boolean;
  showEditButtons?: boolean;
  onEditIconPress?: () => void;
  // biome-ignore lint/suspicious/noExplicitAny: a text or a number, as the kind of editor says
  onSubmitIconPress?: (value: any) => void;
  onCancelIconPress?: () => void;
  onSliderValueChange?: (value: InlineValue) => void;
  textInputLabelStyleCore?: CSSProperties;
  wrapperStyleSecureTextInput?: CSSProperties;
  coreViewStyle?: CSSProperties;
  /** Style of the read-only text. */
  labelStyle?: CSSProperties;
  wrapperStyleNonEditable?: CSSProperties;
  actionsButtonsViewStyle?: CSSProperties;
  actionsStyle?: CSSProperties;
  /** Accepted without effect. */
  children?: ReactNode;
}

/** Multiplies without the rounding errors of binary fractions, so that 0.07 times 100 is 7. */
const multiplied = (value: string | number, factor: number) => Number((Number(value) * factor).toPrecision(12));

/** A value that is edited in place. Enter confirms it, Escape cancels. */
export function AppSecureTextInput({
  isEditable,
  inputType = "TEXT",
  initialValue,
  editedValue,
  onEditedValueChange,
  isCompact = false,
  isEditEnabled = true,
  showEditButtons = true,
  onEditIconPress,
  onSubmitIconPress,
  onCancelIconPress,
  onSliderValueChange,
  minimumValue,
  maximumValue,
  step,
  showValue,
  valueLabel,
  unitLabel,
  visualMultiplier = 1,
  showTextInputLabel,
  label,
  isMandatory,
  textInputLabelStyleCore,
  wrapperStyleSecureTextInput,
  coreViewStyle,
  labelStyle,
  wrapperStyleNonEditable,
  actionsButtonsViewStyle,
  actionsStyle,
  children: _children,
  ...editorProps
}: AppSecureTextInputProps) {
  const translate = useTranslate();
  const id = useId();
  const row = useRef<HTMLDivElement>(null);
  const isSlider = inputType === "SLIDER";
  const [ownValue, setOwnValue] = useState(initialValue);
  const value = onEditedValueChange ? editedValue : ownValue;
  const [startValue, setStartValue] = useState(initialValue);
  if (startValue !== initialValue) {
    setStartValue(initialValue);
    // If the user has already changed the value, a colleague's change doesn't replace it.
    if (!isEditable || ownValue === startValue) setOwnValue(initialValue);
  }
  const isUnsaved = Boolean(isEditable) && (value ?? "") !== (initialValue ?? "");
  useChangesHere(useCallback(() => isUnsaved, [isUnsaved]));
  function change(newValue: InlineValue) {
    setOwnValue(newValue);
    onEditedValueChange?.(newValue);
  }

  const report = useEffectEvent((current: InlineValue) => void onSliderValueChange?.(current));
  useEffect(() => {
    if (isSlider) report(value);
  }, [isSlider, value]);

  // The pressed button is removed from the screen. The focus moves to the control that replaces it.
  const wasPressed = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the parts change with isEditable
  useEffect(() => {
    if (wasPressed.current) row.current?.querySelector<HTMLElement>("input, textarea, button")?.focus();
    wasPressed.current = false;
  }, [isEditable]);

  function startEditing() {
    wasPressed.current = true;
    onEditIconPress?.();
  }
  function confirm() {
    wasPressed.current = true;
    onSubmitIconPress?.(value);
  }
  function cancel() {
    wasPressed.current = true;
    setOwnValue(initialValue);
    onCancelIconPress?.();
  }
  function pressKey(event: KeyboardEvent) {
    if (event.defaultPrevented || event.nativeEvent.isComposing || !(event.target instanceof HTMLElement)) return;
    // Enter only confirms in a field of one line. On an icon it presses the icon, and in a longer text it begins a new
    // line.
    const isConfirming = event.key === "Enter" && event.target.matches("input");
    if (!isConfirming && event.key !== "Escape") return;
    event.preventDefault();
    // Otherwise the key would also close the window around the field.
    event.stopPropagation();
    if (isConfirming) confirm();
    else cancel();
  }

  const action = (icon: keyof typeof Assets.icons, tooltip: string, onPress: () => void, name?: string) => (
    <span style={actionsStyle}>
      <AppIcon icon={Assets.icons[icon]} tooltip={tooltip} accessibilityLabel={name} isClickable onPress={onPress} />
    </span>
  );

  const labelled = showTextInputLabel ? { "aria-labelledby": id } : { "aria-label": label };
  const readOnlyText =
    isSlider && initialValue !== undefined && initialValue !== null && initialValue !== ""
      ? `${multiplied(initialValue, visualMultiplier)}${unitLabel ?? ""}`
      : initialValue;

  return (
    <div className={css.column} data-compact={isCompact || undefined} style={wrapperStyleSecureTextInput}>
      {showTextInputLabel && (
        <AppInputLabel
          id={id}
          label={label ?? ""}
          isMandatory={isMandatory}
          style={{ marginLeft: isCompact ? 0 : 10, ...textInputLabelStyleCore }}
        />
      )}
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the keys come from the editor inside */}
      <div
        ref={row}
        className={css.row}
        style={coreViewStyle}
        onKeyDown={isEditable && showEditButtons ? pressKey : undefined}
      >
        {isEditable && inputType === "TEXT" && (
          <AppTextInput
            onChangeText={change}
            {...labelled}
            {...editorProps}
            wrapperInputStyle={{ flex: 1, ...editorProps.wrapperInputStyle }}
            value={value}
          />
        )}
        {isEditable && isSlider && (
          <AppTrackSlider
            {...labelled}
            {...{ minimumValue, maximumValue, step, showValue, valueLabel, unitLabel, visualMultiplier }}
            onValueChange={change}
            {...(editorProps as Partial<AppTrackSliderProps>)}
            value={Number(value ?? minimumValue ?? 0)}
            wrapperStyle={{ flex: 1, flexDirection: "row", margin: "0 10px 0 5px" }}
          />
        )}
        {!isEditable && (
          <div className={css.text} style={wrapperStyleNonEditable}>
            <AppText preventTranslation style={labelStyle}>
              {readOnlyText}
            </AppText>
          </div>
        )}
        {showEditButtons && (isEditable || isEditEnabled) && (
          <div className={css.actions} style={actionsButtonsViewStyle}>
            {isEditable && action("check", "Confirm", confirm)}
            {isEditable && action("close", "Cancel", cancel)}
            {/* The button's name contains the field's label, because a form may have many of these buttons. */}
            {!isEditable && action("edit", "Edit", startEditing, label && `${translate("Edit")} ${translate(label)}`)}
          </div>
        )}
      </div>
    </div>
  );
}
