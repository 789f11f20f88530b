import { AppSecureTextInput, type AppSecureTextInputProps } from "@kit/fields/text/AppSecureTextInput";
import type { CSSProperties } from "react";
import { useFormField } from "../formState";
import { FieldWithError } from "./FieldWithError";
import { useInlineEditor } from "./useInlineEditor";

export interface AppFormSecureTextInputProps
  extends Omit<AppSecureTextInputProps, "name" | "onChange" | "initialValue" | "isEditable"> {
  name: string;
  /** Called with the confirmed value before the form takes it over. */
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
  const field = useFormField(name, inputProps.label);
  const editor = useInlineEditor(name, field, field.value ?? field.initialValue, onChange);
  return (
    <FieldWithError field={field} reserve={3} style={containerWrapperStyle}>
      <AppSecureTextInput
        showValue
        {...inputProps}
        showTextInputLabel
        wrapperStyleSecureTextInput={{ width: "100%", ...wrapperStyle }}
        coreViewStyle={{ minHeight: 40 }}
        {...editor}
      />
    </FieldWithError>
  );
}
