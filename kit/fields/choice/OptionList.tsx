import { Combobox } from "@base-ui/react/combobox";
import { inkOf } from "@kit/foundation/inkOf";
import { AppText } from "@kit/text/AppText";
import type { CSSProperties } from "react";
import type { SelectOption } from "./AppMultipleSelectInput";
import css from "./OptionList.module.css";

/** Passes the option's colour to the style sheets, and with it a variant that is readable as text. */
export const tintOf = ({ backgroundColor }: SelectOption) =>
  (backgroundColor ? { "--tint": backgroundColor, "--ink": inkOf(backgroundColor) } : undefined) as
    | CSSProperties
    | undefined;

interface OptionListProps {
  emptyText?: string;
  style?: CSSProperties;
}

/** The list that opens below a select control. */
export function OptionList({ emptyText, style }: OptionListProps) {
  return (
    <Combobox.Portal>
      <Combobox.Positioner className={css.positioner} sideOffset={5}>
        <Combobox.Popup className={css.popup} style={style}>
          <Combobox.Empty>{emptyText && <AppText className={css.empty}>{emptyText}</AppText>}</Combobox.Empty>
          <Combobox.List>
            {(option: SelectOption) => (
              <Combobox.Item
                key={String(option.value)}
                value={option}
                disabled={option.isDisabled}
                className={css.option}
                style={tintOf(option)}
              >
                {option.label}
                {option.description && <span className={css.description}>{option.description}</span>}
              </Combobox.Item>
            )}
          </Combobox.List>
        </Combobox.Popup>
      </Combobox.Positioner>
    </Combobox.Portal>
  );
}
