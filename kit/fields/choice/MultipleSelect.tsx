/*
 * Renders the multiple choice as a text input with a chip for each chosen option and a list of the
 * remaining ones. The caller owns the selection: each change is reported as a complete new list,
 * and the chips change when `selected` does. The typed text is handled by `useTypedText` and
 * cleared after a change.
 */
import { Combobox } from "@base-ui/react/combobox";
import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import type { SelectControlProps, SelectOption } from "./AppMultipleSelectInput";
import css from "./AppMultipleSelectInput.module.css";
import { OptionList, SelectRoot, tintOf } from "./OptionList";
import { inputAttributes, useTypedText } from "./selectText";

interface MultipleSelectProps extends SelectControlProps {
  options: readonly SelectOption[];
  selected: SelectOption[];
  isSearchable: boolean;
  onChange: (selected: SelectOption[]) => void;
}

/**
 * `lazyFloating` loads this component by the name "default", so it must stay the default export.
 */
export default function MultipleSelect(props: MultipleSelectProps) {
  const { options, selected, isSearchable, onChange, isDisabled, styles } = props;
  const [text, setText] = useTypedText(props);
  // Chosen options are left out of the list by value, not by object, so equal options built anew
  // are still recognised. Options without a value count as one and the same.
  const chosenValues = new Set(selected.map((option) => option.value));
  return (
    <SelectRoot
      multiple
      items={options.filter((option) => !chosenValues.has(option.value))}
      value={selected}
      onValueChange={(list, details) => {
        // Returning here also keeps the typed text and spares the caller a report.
        if (details.reason === "escape-key") {
          // Otherwise Escape would remove all chips. It is passed on to the window around the field.
          details.cancel();
          details.allowPropagation();
          return;
        }
        // Cleared before the report and regardless of its outcome: the text goes even if the
        // caller turns the list down for exceeding the maximum.
        setText("");
        onChange(list);
      }}
      isItemEqualToValue={(one, other) => one.value === other.value}
      inputValue={text}
      onInputValueChange={setText}
      onOpenChange={(isOpen, details) => {
        // Keeps the list open after an option is pressed, so that several can be chosen in a row.
        // Closing for other reasons goes ahead.
        if (!isOpen && details.reason === "item-press") details.cancel();
      }}
      disabled={isDisabled}
    >
      <Combobox.InputGroup className={css.control} style={styles?.control}>
        <Combobox.Chips className={css.chips}>
          {selected.map((option, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: when a chip is removed, the focus moves to its neighbour
            <Combobox.Chip key={index} className={css.chip} style={tintOf(option)} aria-label={option.label}>
              <span className={css.chipText}>{option.label}</span>
              {!isDisabled && (
                <Combobox.ChipRemove className={css.remove} aria-label={`Remove ${option.label ?? ""}`}>
                  <AppIcon icon={Assets.icons.close} size={14} color="currentColor" />
                </Combobox.ChipRemove>
              )}
            </Combobox.Chip>
          ))}
          <Combobox.Input
            {...inputAttributes(props)}
            className={css.input}
            placeholder={selected.length > 0 ? undefined : props.placeholder}
            readOnly={!isSearchable}
          />
        </Combobox.Chips>
        <Combobox.Icon className={css.icon}>
          <AppIcon icon={Assets.icons.arrow_down} color="var(--font_color)" />
        </Combobox.Icon>
      </Combobox.InputGroup>
      <OptionList emptyText="No options available" style={styles?.menu} />
    </SelectRoot>
  );
}
