import { AppTextInput, type AppTextInputProps } from "@kit/fields/text/AppTextInput";
import { useReadOnly } from "slate-react";

interface SnippetFieldProps extends Pick<AppTextInputProps, "ref" | "value" | "onChangeText" | "showTextInputLabel"> {
  label: string;
  placeholder?: string;
  isSingleLine?: boolean;
}

/** A field that is as high as its text. */
export function SnippetField({ label, placeholder = label, isSingleLine, ...field }: SnippetFieldProps) {
  const isReadOnly = useReadOnly();
  return (
    <AppTextInput
      {...field}
      multiline={!isSingleLine}
      numberOfLines={1}
      label={label}
      placeholder={placeholder}
      editable={!isReadOnly}
      textContainer={{ marginInline: 5 }}
    />
  );
}
