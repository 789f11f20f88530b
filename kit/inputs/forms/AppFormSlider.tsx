/*
 * Shows a number of the form as a slider that is locked until its edit icon is pressed. Confirming
 * writes the new number to the form and locks the slider again, while cancelling only locks it and
 * leaves the form as it was.
 */
import { type CSSProperties, useState } from "react";
import { AppSecureTextInput, type AppSecureTextInputProps } from "../AppSecureTextInput";
import { FieldWithError } from "./FieldWithError";
import { useFormField } from "./formState";

/**
 * What the caller passes is spread last, so a handler given here, such as `onSubmitIconPress`,
 * takes the place of the one that writes to the form.
 */
export interface AppFormSliderProps extends Omit<AppSecureTextInputProps, "name"> {
  name: string;
  containerStyle?: CSSProperties;
  wrapperStyle?: CSSProperties;
}

/** A number of the form around it, moved in place and written when it is confirmed. */
export function AppFormSlider({ name, containerStyle, wrapperStyle, ...sliderProps }: AppFormSliderProps) {
  const { value, shownError, errorId, setValue } = useFormField(name);
  // Local to this field: the form does not know that an edit is open.
  const [isEditing, setIsEditing] = useState(false);
  return (
    <FieldWithError error={shownError} errorId={errorId} reserve={2} style={containerStyle}>
      <AppSecureTextInput
        inputType="SLIDER"
        showValue
        showTextInputLabel
        wrapperStyleSecureTextInput={{ width: "100%", ...wrapperStyle }}
        coreViewStyle={{ minHeight: 40 }}
        initialValue={value}
        isEditable={isEditing}
        onEditIconPress={() => setIsEditing(true)}
        onCancelIconPress={() => setIsEditing(false)}
        onSubmitIconPress={(newValue) => {
          setIsEditing(false);
          setValue(newValue);
        }}
        {...sliderProps}
      />
    </FieldWithError>
  );
}
