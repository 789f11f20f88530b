import { AppSecureTextInput, type AppSecureTextInputProps } from "@kit/fields/text/AppSecureTextInput";
import type { CSSProperties } from "react";
import css from "../FormRow.module.css";
import { useFormField } from "../formState";
import { FieldWithError } from "./FieldWithError";
import { useInlineEditor } from "./useInlineEditor";

export interface AppFormSliderProps extends Omit<AppSecureTextInputProps, "name"> {
  name: string;
  containerStyle?: CSSProperties;
  wrapperStyle?: CSSProperties;
}

/**
 * A number of the form around it, set with a slider. The form has it after the user has confirmed it. Compact
 * neighbours join into one block.
 */
export function AppFormSlider({ name, containerStyle, wrapperStyle, ...sliderProps }: AppFormSliderProps) {
  const field = useFormField(name, sliderProps.label);
  const editor = useInlineEditor(name, field, field.value);
  const place = sliderProps.isCompact ? { className: css.row, top: 0, left: 0 } : { reserve: 2 };
  return (
    <FieldWithError field={field} {...place} style={containerStyle}>
      <AppSecureTextInput
        inputType="SLIDER"
        showValue
        showTextInputLabel
        wrapperStyleSecureTextInput={{ width: "100%", ...wrapperStyle }}
        coreViewStyle={sliderProps.isCompact ? undefined : { minHeight: 40 }}
        {...editor}
        {...sliderProps}
      />
    </FieldWithError>
  );
}
