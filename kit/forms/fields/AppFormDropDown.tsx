import { AppDropDown, type AppDropDownProps } from "@kit/fields/choice/AppDropDown";
import { type CSSProperties, useEffect, useEffectEvent } from "react";
import { errorAttributes, useFormField } from "../formState";
import { FieldWithError } from "./FieldWithError";

export interface AppFormDropDownProps extends Omit<AppDropDownProps, "name"> {
  name: string;
  /** Called with the new value after the form has taken it over. */
  // biome-ignore lint/suspicious/noExplicitAny: the caller chose the type of its values
  _onValueChange?: (value: any) => void;
  /** This value is written to the field at first and whenever it changes. */
  forcedValue?: unknown;
  formFieldContainerStyle?: CSSProperties;
  /** Style of the drop-down with its label. */
  wrapperContainerStyle?: CSSProperties;
}

/** A drop-down of the form around it. */
export function AppFormDropDown({
  name,
  _onValueChange,
  forcedValue,
  formFieldContainerStyle,
  wrapperContainerStyle,
  ...dropDownProps
}: AppFormDropDownProps) {
  const field = useFormField(name, dropDownProps.label ?? dropDownProps.placeholder);

  const force = useEffectEvent(field.setValue);
  useEffect(() => {
    if (forcedValue) force(forcedValue);
  }, [forcedValue]);

  return (
    <FieldWithError field={field} reserve={2} style={formFieldContainerStyle}>
      <AppDropDown
        {...errorAttributes(field.shownError, field.errorId)}
        selectedValue={field.value}
        onValueChange={(newValue) => {
          field.setValue(newValue);
          _onValueChange?.(newValue);
        }}
        onBlur={field.markTouched}
        wrapperContainer={wrapperContainerStyle}
        {...dropDownProps}
      />
    </FieldWithError>
  );
}
