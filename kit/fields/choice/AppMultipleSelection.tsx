/*
 * Lays out options as a grid of cards and works out for each one whether it is selected or
 * disabled. It holds no state: a press goes from the card to the caller's `onSelectItem`, and the
 * mark moves only when the caller passes a new `selectedItem`. Arrow handling is left to
 * `moveInGrid`, which gets the same column count as the layout.
 */
import { AppView } from "@kit/foundation/AppView";
import { moveInGrid } from "@kit/foundation/moveInGrid";
import type { ComponentType, CSSProperties } from "react";
import { AppInputLabel } from "../AppInputLabel";
import { AppMultipleSelectionItem, type SelectionItemProps, type SelectionOption } from "./SelectionCard";

/**
 * Takes over the card's properties except those that the group sets for each card. `style` goes to
 * the outer view, while `optionItemStyle` goes to the cards.
 */
export interface AppMultipleSelectionProps
  extends Omit<SelectionItemProps, "item" | "isSelected" | "isImageDisplayed" | "onSelectItem"> {
  options: readonly SelectionOption[];
  /** The key of the selected option: a number, a text, or a list that holds one of these. */
  selectedItem?: unknown;
  // biome-ignore lint/suspicious/noExplicitAny: one of the caller's options
  onSelectItem?: (option: any) => void;
  /**
   * The member that identifies an option. Its text is also the React key, so it must differ
   * between the options of one group.
   */
  optionKey?: string;
  numberOfColumns?: number;
  /**
   * A replacement card has to call `onSelectItem` itself, because the group adds no press handler
   * of its own.
   */
  OptionItem?: ComponentType<SelectionItemProps>;
  width?: CSSProperties["width"];
  height?: CSSProperties["height"];
  showTextInputLabel?: boolean;
  /**
   * Also names the group for screen readers, even when `showTextInputLabel` is off and no label is
   * visible.
   */
  label?: string;
  isMandatory?: boolean;
  /**
   * Spread last over the grid's styles, so it can override them. Other columns set here would not
   * reach `moveInGrid`, which still counts by `numberOfColumns`.
   */
  containerStyle?: CSSProperties;
  optionItemStyle?: CSSProperties;
}

/** A group of cards, of which one is selected. The caller keeps the selection. */
export function AppMultipleSelection({
  options,
  selectedItem,
  onSelectItem,
  optionKey = "id",
  titleProperty = "title",
  descriptionProperty = "description",
  imageProperty = "image",
  imageSource,
  numberOfColumns = 2,
  OptionItem = AppMultipleSelectionItem,
  optionsWidth,
  optionsHeight,
  width,
  height = "auto",
  disabled = false,
  isElevated = true,
  showTextInputLabel,
  label = "",
  isMandatory,
  style,
  containerStyle,
  optionItemStyle,
}: AppMultipleSelectionProps) {
  // Without this check a missing selection would become the text "undefined" and match an option
  // that lacks the key member. A list with one key works because `String(["2"])` is "2"; a list of
  // two gives "1,2" and matches neither 1 nor 2.
  const hasSelection = selectedItem !== undefined && selectedItem !== null;
  return (
    <AppView style={style}>
      {showTextInputLabel && <AppInputLabel label={label} isMandatory={isMandatory} style={{ marginBottom: 10 }} />}
      {/* biome-ignore lint/a11y/useSemanticElements: a group of cards, not of form fields */}
      <div
        role="group"
        aria-label={label || undefined}
        onKeyDown={(event) => moveInGrid(event, numberOfColumns)}
        style={{
          display: "grid",
          gridTemplateColumns: `repeat(${numberOfColumns}, auto)`,
          justifyContent: numberOfColumns > 1 ? "space-between" : "start",
          gap: 10,
          width,
          height,
          ...containerStyle,
        }}
      >
        {options.map((option) => (
          <OptionItem
            key={String(option[optionKey])}
            item={option}
            isSelected={hasSelection && String(selectedItem) === String(option[optionKey])}
            disabled={disabled || Boolean(option.disabled)}
            isElevated={isElevated}
            onSelectItem={onSelectItem}
            optionsWidth={optionsWidth}
            optionsHeight={optionsHeight}
            titleProperty={titleProperty}
            descriptionProperty={descriptionProperty}
            imageProperty={imageProperty}
            imageSource={imageSource}
            isImageDisplayed={false}
            style={optionItemStyle}
          />
        ))}
      </div>
    </AppView>
  );
}
