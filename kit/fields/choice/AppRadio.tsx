/*
 * Draws a row of round choices as buttons with radio roles and marks the one whose value equals
 * `selectedOption`. A press is reported to the caller, who keeps the selection; nothing is stored
 * here. Arrow keys only move the focus between the buttons, and choosing takes a press.
 */
import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { type CSSProperties, type KeyboardEvent, useId } from "react";
import { AppInputLabel } from "../AppInputLabel";
import css from "./AppRadio.module.css";
import { choiceLabel, choiceValue, isEmptyItem } from "./choices";

export interface AppRadioProps<Item extends object> {
  items: readonly Item[];
  propertyLabel?: string;
  propertyValue?: string;
  /**
   * Compared loosely with each item's value, so "2" selects an item whose value is 2.
   */
  selectedOption?: unknown;
  // biome-ignore lint/suspicious/noExplicitAny: the caller chose the type of its values
  onSelectionChange?: (value: any) => void;
  /**
   * Receives the whole item, unlike `onSelectionChange`, which receives its value.
   */
  onSelectionDisabledPress?: (item: Item) => void;
  /**
   * When false, the buttons are natively disabled, so neither callback runs, not even the one for
   * disabled items.
   */
  enabled?: boolean;
  showTextInputLabel?: boolean;
  label?: string;
  isMandatory?: boolean;
  wrapperContainer?: CSSProperties;
  /** Shows the chosen item's member named by `captionLabel` below the choices. */
  showCaption?: boolean;
  /**
   * The caption is missing as long as no item matches the selection.
   */
  captionLabel?: string;
  captionStyle?: CSSProperties;
  captionWrapperStyle?: CSSProperties;
  /** Accepted without effect. */
  caption?: string;
  "aria-invalid"?: boolean;
  "aria-describedby"?: string;
}

/**
 * Keys outside this table give undefined, which lets `moveFocus` leave them to the browser.
 */
const steps: Record<string, number> = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };

function moveFocus(event: KeyboardEvent<HTMLElement>) {
  const step = steps[event.key];
  if (!step) return;
  // Stops the page from scrolling with the arrow keys.
  event.preventDefault();
  const marks = [...event.currentTarget.querySelectorAll("button")];
  const place = marks.indexOf(event.target as HTMLButtonElement);
  // Wraps at both ends. With three choices, going right from the last gives 3 % 3 = 0, the first;
  // going left from the first gives -1, which `at` reads as the last.
  marks.at((place + step) % marks.length)?.focus();
}

/** A row of choices of which one is chosen. */
export function AppRadio<Item extends object>({
  items,
  propertyLabel = "",
  propertyValue = "",
  selectedOption,
  onSelectionChange,
  onSelectionDisabledPress,
  enabled = true,
  showTextInputLabel,
  label,
  isMandatory,
  wrapperContainer,
  showCaption,
  captionLabel = "",
  captionStyle,
  captionWrapperStyle,
  caption: _caption,
  ...attributes
}: AppRadioProps<Item>) {
  // Serves the group's label as it is, and each choice's text with its index added, so that every
  // button can point to its name.
  const id = useId();
  // Empty items are dropped first, so the indexes in the ids count only the choices that are
  // drawn.
  const choices = items.filter((item) => !isEmptyItem(item)) as (Item & { disabled?: boolean })[];
  // biome-ignore lint/suspicious/noDoubleEquals: a number may be stored as a text
  const chosen = choices.find((item) => choiceValue(item, propertyValue) == selectedOption);

  // Disabled items can be pressed because they carry `aria-disabled` and not the native attribute.
  // If an item has no value, its label is reported; `??` lets 0 or false through as values.
  // Pressing the current choice reports it again.
  function press(item: Item & { disabled?: boolean }) {
    if (item.disabled) onSelectionDisabledPress?.(item);
    else onSelectionChange?.(choiceValue(item, propertyValue) ?? choiceLabel(item, propertyLabel, propertyValue));
  }

  return (
    <div className={css.column} style={wrapperContainer}>
      {showTextInputLabel && (
        <AppInputLabel id={id} label={label ?? ""} isMandatory={isMandatory} style={{ margin: "0 0 10px 15px" }} />
      )}
      <div
        {...attributes}
        role="radiogroup"
        aria-labelledby={showTextInputLabel ? id : undefined}
        aria-required={isMandatory}
        className={css.choices}
        onKeyDown={moveFocus}
      >
        {choices.map((item, index) => {
          // Compared by identity with the first match, so two items with equal values never both
          // appear checked.
          const isChosen = item === chosen;
          // Affects the colour only: a chosen item that is disabled keeps its check mark, in grey.
          const isLit = isChosen && enabled && !item.disabled;
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: choices have no state of their own
            <div key={index} className={css.choice}>
              {/* biome-ignore lint/a11y/useSemanticElements: an input would not report a press on the current choice */}
              <button
                type="button"
                role="radio"
                aria-checked={isChosen}
                aria-disabled={item.disabled}
                aria-labelledby={`${id}-${index}`}
                disabled={!enabled}
                className={css.mark}
                onClick={() => press(item)}
              >
                <AppIcon
                  icon={isChosen ? Assets.icons.check : Assets.icons.uncheck}
                  size={24}
                  color={isLit ? "var(--primary)" : "var(--grey)"}
                />
              </button>
              <AppText id={`${id}-${index}`} color={enabled && !item.disabled ? undefined : "var(--darkGrey)"}>
                {choiceLabel(item, propertyLabel, propertyValue)}
              </AppText>
            </div>
          );
        })}
      </div>
      {showCaption && chosen && (
        <AppText style={captionStyle} wrapperStyle={{ marginLeft: 20, ...captionWrapperStyle }}>
          {choiceLabel(chosen, captionLabel, "")}
        </AppText>
      )}
    </div>
  );
}
