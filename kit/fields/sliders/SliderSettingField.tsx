import { type CSSProperties, useState } from "react";
import { AppSecureTextInput, type AppSecureTextInputProps } from "../text/AppSecureTextInput";

export interface SliderSettingFieldProps extends Omit<AppSecureTextInputProps, "onSubmit" | "initialValue"> {
  /** The stored value. After `onSubmit`, the caller must pass the new value here. */
  initialValue?: number;
  onSubmit: (value: number) => void;
  wrapperStyle?: CSSProperties;
}

/** A setting whose number is chosen on a slider and then confirmed. */
export function SliderSettingField({
  onSubmit,
  minimumValue = 1,
  maximumValue = 25,
  step = 1,
  wrapperStyle,
  ...editorProps
}: SliderSettingFieldProps) {
  const [isEditing, setIsEditing] = useState(false);
  return (
    <AppSecureTextInput
      inputType="SLIDER"
      showValue
      showTextInputLabel
      minimumValue={minimumValue}
      maximumValue={maximumValue}
      step={step}
      isEditable={isEditing}
      onEditIconPress={() => setIsEditing(true)}
      onCancelIconPress={() => setIsEditing(false)}
      onSubmitIconPress={(value) => {
        setIsEditing(false);
        onSubmit(Number(value));
      }}
      wrapperStyleSecureTextInput={{ flex: 1, ...wrapperStyle }}
      coreViewStyle={{ minHeight: 40 }}
      actionsButtonsViewStyle={{ paddingRight: 10 }}
      {...editorProps}
    />
  );
}
