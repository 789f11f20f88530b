import { AppFormField, type AppFormFieldProps } from "@kit/forms/fields/AppFormField";
import { useFormField } from "@kit/forms/formState";

/** Takes the six digits that an authenticator app shows, also when they are pasted with blanks. */
export function AuthenticatorCodeField(props: AppFormFieldProps) {
  const { setValue } = useFormField(props.name);
  return (
    <AppFormField
      placeholder="000000"
      keyboardType="numeric"
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete="one-time-code"
      onChange={(text) => setValue(text.replace(/\s/g, "").slice(0, 6))}
      style={{ textAlign: "center", fontSize: 20, letterSpacing: 8, fontWeight: "var(--bold_weight)" }}
      {...props}
    />
  );
}
