import { AppTextInput } from "@kit/fields/text/AppTextInput";
import { AppFormField } from "@kit/forms/fields/AppFormField";

interface SecretFieldProps {
  name: string;
  label: string;
  /** The record exists already. Its secret is stored elsewhere and can't be changed here. */
  isEdit: boolean;
  isMandatory?: boolean;
  placeholder: string;
  /** The placeholder in an existing record, which says why the field is closed. */
  editPlaceholder: string;
}

/**
 * A field for a credential, which is masked while it is typed. Once it is stored, the form holds only a reference to
 * it, which is not shown.
 */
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
      // Keeps browsers from filling in the person's own password.
      autoComplete="new-password"
      autoCorrect={false}
      placeholder={placeholder}
    />
  );
