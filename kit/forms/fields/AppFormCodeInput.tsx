import { AppCodeInput, type AppCodeInputProps } from "@kit/fields/code/AppCodeInput";
import { errorAttributes, useFormField } from "../formState";
import { FieldWithError } from "./FieldWithError";

export interface AppFormCodeInputProps extends AppCodeInputProps {
  name: string;
  /** Accepted without effect. */
  left?: number;
}

/** A one-time code of the form around it. */
export function AppFormCodeInput({ name, left: _left, ...codeProps }: AppFormCodeInputProps) {
  const field = useFormField(name, codeProps.caption);
  const { value, errorId, setValue } = field;
  const message = value === "" ? undefined : field.error;
  return (
    <FieldWithError field={field} error={message ?? null} top={-18} left={113}>
      <AppCodeInput
        {...codeProps}
        {...errorAttributes(message, errorId)}
        // Room for the error.
        wrapperStyle={{ paddingBottom: 20, ...codeProps.wrapperStyle }}
        value={value}
        setValue={setValue}
      />
    </FieldWithError>
  );
}
