import { AppTextInput } from "@kit/fields/text/AppTextInput";
import { AppFormField } from "@kit/forms/fields/AppFormField";

interface SecretFieldProps {
  name: string;
  label: string;
  /** The record exists: its secret is kept elsewhere and can't be changed. */
  isEdit: boolean;
  isMandatory?: boolean;
  placeholder: string;
  /** Says in a stored record why the field is closed. */
  editPlaceholder: string;
}

/** A credential, masked while it is entered. Afterwards the form holds its reference, which is nobody's to read. */
export const SecretField = ({
  name,
  label,
  isEdit,
  isMandatory = true,
  placeholder,
  editPlaceholder,
}: SecretFieldProps) =>
  isEdit ? (
    <AppTextInput
      value=""
      label={label}
      showTextInputLabel
      isMandatory={isMandatory}
      disabled
      placeholder={editPlaceholder}
    />
  ) : (
    <AppFormField
      name={name}
      label={label}
      showTextInputLabel
      isMandatory={isMandatory}
      hideShowIcon
      // Browsers would offer the person's own password.
      autoComplete="new-password"
      autoCorrect={false}
      placeholder={placeholder}
    />
  );
