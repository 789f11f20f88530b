import { AppFormDropDown, type AppFormDropDownProps } from "@kit/forms/fields/AppFormDropDown";

/** A drop-down in line with the form's other fields. */
export const FunctionDropDown = (props: AppFormDropDownProps) => (
  <AppFormDropDown showTextInputLabel isElevated={false} {...props} />
);
