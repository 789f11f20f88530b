/*
 * Draws a native select with an optional label and icons. Its options carry indexes into `items`
 * instead of the values themselves, because the DOM holds just text while a caller's values can
 * have any type. The selected value is looked up to get an index for the select, and a change
 * turns the index back into the item's value for `onValueChange`. The choice isn't stored here, so
 * the field moves on when the caller passes a new `selectedValue`.
 */
import { Assets } from "@kit/foundation/Assets";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { ShadowStyles } from "@kit/foundation/ShadowStyles";
import { AppIcon } from "@kit/text/AppIcon";
import { useTranslate } from "@kit/text/translation";
import { type ComponentProps, type CSSProperties, type KeyboardEvent, useId } from "react";
import { AppInputLabel } from "../AppInputLabel";
import css from "./AppDropDown.module.css";
import { type ChoiceItem, choiceLabel, choiceValue, isEmptyItem, isSameChoice } from "./choices";

export interface AppDropDownProps extends Omit<ComponentProps<"select">, "children" | "style" | "value" | "multiple"> {
  items: readonly ChoiceItem[];
  /**
   * The property of an item that holds its text.
   */
  propertyLabel?: string;
  /**
   * The property of an item that is compared with `selectedValue` and reported on a change.
   */
  propertyValue?: string;
  selectedValue?: unknown;
  /** Called with the item's value and its index in `items`. */
  // biome-ignore lint/suspicious/noExplicitAny: the caller chose the type of its values
  onValueChange?: (value: any, index: number) => void;
  /**
   * Another way to say `disabled`. Either of the two is enough to lock the field.
   */
  enabled?: boolean;
  isElevated?: boolean;
  /** Shown while no item has the selected value. */
  placeholder?: string;
  dropDownStyle?: CSSProperties;
  dropdownIconColor?: string;
  showTextInputLabel?: boolean;
  label?: string;
  isMandatory?: boolean;
  /** Puts the label beside the field and not above it, for use in bars. */
  isLabelBeside?: boolean;
  inputLabelStyle?: CSSProperties;
  inputLabelFontWeight?: string;
  wrapperContainer?: CSSProperties;
  leftIcon?: IconDefinition;
  /**
   * Also sets where the text begins: the select gets this size plus 20 pixels as its left padding,
   * so 45 for the default of 25.
   */
  leftIconSize?: number;
  leftIconStyle?: CSSProperties;
  leftIconColor?: string;
  /**
   * Off unless asked for, since labels may be names or other data. The placeholder is translated
   * in any case.
   */
  translateLabels?: boolean;
  accessibilityLabel?: string;
  /** Accepted without effect: `selectedValue` decides. */
  value?: unknown;
}

/** Escape closes the open list. Without this it would also close the window around the field. */
function keepEscape(event: KeyboardEvent<HTMLSelectElement>) {
  // The target is an option just while the focus is inside the open list. With the list closed it
  // is the select itself, and Escape goes on to the window.
  if (event.key === "Escape" && event.target instanceof HTMLOptionElement) event.stopPropagation();
}

/** A drop-down made of the browser's own `select`. */
export function AppDropDown({
  items,
  propertyLabel = "label",
  propertyValue = "value",
  selectedValue,
  onValueChange,
  enabled = true,
  disabled,
  isElevated = true,
  placeholder,
  dropDownStyle,
  dropdownIconColor = "var(--font_color)",
  showTextInputLabel,
  label,
  isMandatory,
  isLabelBeside = false,
  inputLabelStyle,
  inputLabelFontWeight,
  wrapperContainer,
  leftIcon,
  leftIconSize = 25,
  leftIconStyle,
  leftIconColor,
  translateLabels,
  accessibilityLabel,
  value: _value,
  onBlur,
  ...rest
}: AppDropDownProps) {
  const translate = useTranslate();
  const ownId = useId();
  // Ties the label to the select in both directions, through `htmlFor` and `aria-labelledby`.
  const id = rest.id ?? ownId;
  // A `label` that isn't drawn still serves as the accessible name.
  const name = accessibilityLabel ?? (showTextInputLabel ? undefined : label);
  // Finds the first match, so of two items with the same value the earlier one is shown. A match
  // on the third item gives 2. Without a match the result is -1, and the select gets the empty
  // value of the placeholder option. Empty items are passed over because they have no option to
  // select.
  const selectedIndex = items.findIndex(
    (item) => !isEmptyItem(item) && isSameChoice(choiceValue(item, propertyValue), selectedValue),
  );

  return (
    <div className={css.column} data-beside={isLabelBeside || undefined} style={wrapperContainer}>
      {showTextInputLabel && (
        <AppInputLabel
          id={`${id}-label`}
          label={label ?? ""}
          isMandatory={isMandatory}
          fontWeight={inputLabelFontWeight}
          htmlFor={id}
          style={{ marginLeft: 10, ...inputLabelStyle }}
        />
      )}
      <div className={css.box}>
        {leftIcon && (
          <AppIcon
            icon={leftIcon}
            size={leftIconSize}
            color={leftIconColor}
            style={{ position: "absolute", left: 10, pointerEvents: "none", ...leftIconStyle }}
          />
        )}
        <select
          aria-required={isMandatory}
          {...rest}
          id={id}
          aria-label={name && translate(name)}
          aria-labelledby={showTextInputLabel ? `${id}-label` : undefined}
          className={css.select}
          disabled={disabled || !enabled}
          style={{
            ...(isElevated && ShadowStyles.genericShadowStyle),
            ...(leftIcon && { paddingLeft: leftIconSize + 20 }),
            ...dropDownStyle,
          }}
          value={selectedIndex < 0 ? "" : selectedIndex}
          onChange={(event) => {
            // The option's value arrives as text, "2" for the third item. The placeholder's empty
            // text would turn into 0, but its option is disabled and can't be picked.
            const index = Number(event.target.value);
            onValueChange?.(choiceValue(items[index], propertyValue), index);
          }}
          onKeyDown={keepEscape}
          onBlur={(event) => {
            // The focus moves into the list when it opens.
            if (!event.currentTarget.contains(event.relatedTarget)) onBlur?.(event);
          }}
        >
          {selectedIndex < 0 && (
            <option value="" hidden disabled>
              {placeholder && translate(placeholder)}
            </option>
          )}
          {items.map((item, index) => {
            // Skipped here and not filtered out beforehand, because filtering would shift the
            // indexes of the items that follow, and `onValueChange` would report the wrong ones.
            if (isEmptyItem(item)) return null;
            // Both property names are passed on, for the label as well.
            const itemLabel = choiceLabel(item, propertyLabel, propertyValue);
            return (
              // biome-ignore lint/suspicious/noArrayIndexKey: the index is also the option's value
              <option key={index} value={index}>
                {translateLabels ? translate(itemLabel) : itemLabel}
              </option>
            );
          })}
        </select>
        <AppIcon icon={Assets.icons.arrow_down} color={dropdownIconColor} style={{ position: "absolute", right: 15 }} />
      </div>
    </div>
  );
}
