import { AppTouchable } from "@kit/foundation/AppTouchable";
import { classNames } from "@kit/foundation/classNames";
import { ShadowStyles } from "@kit/foundation/ShadowStyles";
import { AppText } from "@kit/text/AppText";
import type { CSSProperties } from "react";
import { generateBackgroundColor } from "./generateBackgroundColor";
import css from "./SelectionCard.module.css";

// biome-ignore lint/suspicious/noExplicitAny: the caller names the members that are read
export type SelectionOption = Record<string, any>;

/** The properties that a grid passes to each of its cards. */
export interface SelectionItemProps {
  item: SelectionOption;
  isSelected?: boolean;
  disabled?: boolean;
  isElevated?: boolean;
  onSelectItem?: (item: SelectionOption) => void;
  optionsWidth?: number;
  optionsHeight?: number;
  titleProperty?: string;
  descriptionProperty?: string;
  /** For the caller's own cards. The kit's cards show no picture. */
  imageProperty?: string;
  imageSource?: string;
  isImageDisplayed?: boolean;
  style?: CSSProperties;
}

/** The standard card, with a left-aligned title and description. */
export const AppMultipleSelectionItem = (props: SelectionItemProps) => <SelectionCard {...props} />;

/** The centred card, without a shadow. */
export const AppSimpleThemeSelectionItem = (props: SelectionItemProps) => (
  <SelectionCard {...props} isElevated={false} isCentred />
);

function SelectionCard({
  item,
  isSelected = false,
  disabled = false,
  isElevated = false,
  isCentred = false,
  onSelectItem,
  optionsWidth,
  optionsHeight,
  titleProperty = "title",
  descriptionProperty = "description",
  style,
}: SelectionItemProps & { isCentred?: boolean }) {
  const color = labelColour(isSelected, disabled);
  return (
    <AppTouchable
      className={classNames(css.card, isCentred && css.centred)}
      aria-pressed={isSelected}
      isDisabled={disabled}
      onPress={() => onSelectItem?.(item)}
      style={{
        width: optionsWidth,
        height: optionsHeight,
        backgroundColor: `var(--${generateBackgroundColor(isSelected, disabled)})`,
        ...(isElevated && ShadowStyles.generateShadowStyleWithColor("var(--shadowColor)")),
        ...style,
      }}
    >
      <AppText fontWeight="bold" color={color}>
        {item[titleProperty]}
      </AppText>
      {item[descriptionProperty] && (
        <AppText
          color={color}
          style={isCentred ? { fontSize: "var(--medium_font_size)", lineHeight: "25px" } : undefined}
        >
          {item[descriptionProperty]}
        </AppText>
      )}
    </AppTouchable>
  );
}

function labelColour(isSelected: boolean, disabled: boolean) {
  if (isSelected) return "var(--white)";
  // The background of a disabled card has nearly the colour of normal text.
  return disabled ? "var(--backgroundColor)" : "var(--font_color)";
}
