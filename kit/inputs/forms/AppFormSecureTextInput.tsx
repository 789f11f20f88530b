import { type CSSProperties, useState } from "react";
import { AppSecureTextInput, type AppSecureTextInputProps } from "../AppSecureTextInput";
import { FieldWithError } from "./FieldWithError";
import { useFormField } from "./formState";

export interface AppFormSecureTextInputProps
  extends Omit<AppSecureTextInputProps, "name" | "onChange" | "initialValue" | "isEditable"> {
  name: string;
  /** Told the confirmed value before the form has it. */
  // biome-ignore lint/suspicious/noExplicitAny: a text or a number, as the kind of editor says
  onChange?: (value: any) => void;
  containerWrapperStyle?: CSSProperties;
  wrapperStyle?: CSSProperties;
}

/** A value of the form around it that is edited in place. */
export function AppFormSecureTextInput({
  name,
  onChange,
  containerWrapperStyle,
  wrapperStyle,
  ...inputProps
}: AppFormSecureTextInputProps) {
  const { value, initialValue, shownError, errorId, setValue } = useFormField(name);
  const [isEditing, setIsEditing] = useState(false);
  return (
    <FieldWithError error={shownError} errorId={errorId} reserve={3} style={containerWrapperStyle}>
      <AppSecureTextInput
        showValue
        {...inputProps}
        showTextInputLabel
        wrapperStyleSecureTextInput={{ width: "100%", ...wrapperStyle }}
        coreViewStyle={{ minHeight: 40 }}
        initialValue={value ?? initialValue}
        isEditable={isEditing}
        onEditIconPress={() => setIsEditing(true)}
        onCancelIconPress={() => setIsEditing(false)}
        onSubmitIconPress={(newValue) => {
          onChange?.(newValue);
          setValue(newValue);
          setIsEditing(false);
        }}
      />
    </FieldWithError>
  );
}
