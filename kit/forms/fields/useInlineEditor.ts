import { useState } from "react";
import { type FormField, useFormCell } from "../formState";

// biome-ignore lint/suspicious/noExplicitAny: a text or a number, as the kind of editor says
type InlineValue = any;

/**
 * For a field whose value changes when its editor is confirmed or the form is sent. Until then the form keeps what was
 * entered, even while the field's section is closed.
 */
export function useInlineEditor(
  name: string,
  { pendingEntry, setValue }: FormField,
  initialValue: InlineValue,
  onConfirm?: (value: InlineValue) => void,
) {
  const cell = useFormCell();
  const [isOpen, setIsOpen] = useState(false);

  function confirm(value: InlineValue) {
    setIsOpen(false);
    onConfirm?.(value);
    setValue(value);
  }

  return {
    initialValue,
    editedValue: pendingEntry ? (pendingEntry.content as InlineValue) : initialValue,
    onEditedValueChange: (content: InlineValue) =>
      cell().setPendingEntry(name, content === initialValue ? undefined : { content, confirm: () => confirm(content) }),
    isEditable: isOpen || pendingEntry !== undefined,
    onEditIconPress: () => setIsOpen(true),
    onCancelIconPress() {
      setIsOpen(false);
      cell().setPendingEntry(name, undefined);
    },
    onSubmitIconPress: confirm,
  };
}
