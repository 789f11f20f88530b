import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { type CSSProperties, type ReactNode, useEffect, useEffectEvent, useId, useRef, useState } from "react";
import { AppInputLabel } from "./AppInputLabel";
import css from "./AppSecureTextInput.module.css";
import { AppTextInput, type AppTextInputProps } from "./AppTextInput";
import { AppTrackSlider, type AppTrackSliderProps } from "./AppTrackSlider";

type InlineValue = string | number | null | undefined;

type SliderSettings = Pick<
  AppTrackSliderProps,
  "minimumValue" | "maximumValue" | "step" | "showValue" | "valueLabel" | "unitLabel" | "visualMultiplier"
>;

/** What is not named here goes to the editor: an AppTextInput or an AppTrackSlider. */
export interface AppSecureTextInputProps
  extends Omit<AppTextInputProps, "value" | "inputType" | "ref" | "step">,
    SliderSettings {
  /** Shows the editor; the caller changes it when an icon is pressed. */
  isEditable?: boolean;
  inputType?: "TEXT" | "SLIDER";
  /** Shown read-only, and where editing starts. */
  initialValue?: InlineValue;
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

/** Written out in full, without the noise of binary fractions: 0.07 times 100 is 7. */
const multiplied = (value: string | number, factor: number) => Number((Number(value) * factor).toPrecision(12));

/** A value that is edited in place. */
export function AppSecureTextInput({
  isEditable,
  inputType = "TEXT",
  initialValue,
  isEditEnabled = true,
  showEditButtons = true,
  onEditIconPress,
  onSubmitIconPress,
  onCancelIconPress,
  onSliderValueChange,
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
  const id = useId();
  const row = useRef<HTMLDivElement>(null);
  const isSlider = inputType === "SLIDER";
  const [value, setValue] = useState(initialValue);
  const [startValue, setStartValue] = useState(initialValue);
  if (startValue !== initialValue) {
    setStartValue(initialValue);
    setValue(initialValue);
  }

  const report = useEffectEvent((current: InlineValue) => onSliderValueChange?.(current));
  useEffect(() => {
    if (isSlider) report(value);
  }, [isSlider, value]);

  // The pressed icon goes away; the keyboard's place moves to what stands there now.
  const wasPressed = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the parts change with isEditable
  useEffect(() => {
    if (wasPressed.current) row.current?.querySelector<HTMLElement>("input, textarea, button")?.focus();
    wasPressed.current = false;
  }, [isEditable]);

  function cancel() {
    setValue(initialValue);
    onCancelIconPress?.();
  }

  function action(icon: keyof typeof Assets.icons, tooltip: string, onPress: () => void) {
    return (
      <span style={actionsStyle}>
        <AppIcon
          icon={Assets.icons[icon]}
          tooltip={tooltip}
          isClickable
          onPress={() => {
            wasPressed.current = true;
            onPress();
          }}
        />
      </span>
    );
  }

  const labelled = showTextInputLabel ? { "aria-labelledby": id } : { "aria-label": label };
  const readOnlyText =
    isSlider && initialValue !== undefined && initialValue !== null && initialValue !== ""
      ? `${multiplied(initialValue, visualMultiplier)}${unitLabel ?? ""}`
      : initialValue;

  return (
    <div className={css.column} style={wrapperStyleSecureTextInput}>
      {showTextInputLabel && (
        <AppInputLabel
          id={id}
          label={label ?? ""}
          isMandatory={isMandatory}
          style={{ marginLeft: 10, ...textInputLabelStyleCore }}
        />
      )}
      <div ref={row} className={css.row} style={coreViewStyle}>
        {isEditable && inputType === "TEXT" && (
          <AppTextInput
            onChangeText={setValue}
            {...labelled}
            {...editorProps}
            wrapperInputStyle={{ flex: 1, ...editorProps.wrapperInputStyle }}
            value={value}
          />
        )}
        {isEditable && isSlider && (
          <AppTrackSlider
            {...labelled}
            unitLabel={unitLabel}
            visualMultiplier={visualMultiplier}
            onValueChange={setValue}
            {...(editorProps as Partial<AppTrackSliderProps>)}
            value={Number(value ?? editorProps.minimumValue ?? 0)}
            wrapperStyle={{ flex: 1, flexDirection: "row", margin: "0 10px 0 5px" }}
          />
        )}
        {!isEditable && (
          <div className={css.text} style={wrapperStyleNonEditable}>
            <AppText style={labelStyle}>{readOnlyText}</AppText>
          </div>
        )}
        {showEditButtons && (isEditable || isEditEnabled) && (
          <div className={css.actions} style={actionsButtonsViewStyle}>
            {isEditable && action("check", "Confirm", () => onSubmitIconPress?.(value))}
            {isEditable && action("close", "Cancel", cancel)}
            {!isEditable && action("edit", "Edit", () => onEditIconPress?.())}
          </div>
        )}
      </div>
    </div>
  );
}
