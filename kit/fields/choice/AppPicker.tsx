/*
 * Shows the current value in a pressable field and opens a modal window with a grid of options or
 * a search field for places. Pressing a cell runs `choose`, which closes the window, reports the
 * value and keeps a local copy for the field. That copy follows `selectedItem` whenever the caller
 * changes it, so the picker works with or without a caller that stores the choice.
 */
import { AppTouchable } from "@kit/foundation/AppTouchable";
import { Assets } from "@kit/foundation/Assets";
import { classNames } from "@kit/foundation/classNames";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { moveInGrid } from "@kit/foundation/moveInGrid";
import { baseNavyColour } from "@kit/foundation/theme/themeTokens";
import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { AppModal } from "@kit/windows/modal/AppModal";
import { type ComponentType, type CSSProperties, useRef, useState } from "react";
import { AppInputLabel } from "../AppInputLabel";
import { AppTextInput } from "../text/AppTextInput";
import css from "./AppPicker.module.css";
import { AppPickerItem, type AppPickerItemProps } from "./AppPickerItem";

// biome-ignore lint/suspicious/noExplicitAny: records or plain values, as the caller chooses
type Option = any;

export interface AppPickerProps {
  /** "city" shows a search field for places. Without a type the picker shows `options` in a grid. */
  pickerType?: "city" | "emoji";
  options?: readonly Option[];
  selectedItem?: unknown;
  onSelectItem?: (value: Option) => void;
  /** The member that a cell shows, and that is reported if there is no `optionValue`. Null means the option itself. */
  optionLabel?: string | null;
  /**
   * The member that is reported, and therefore also the text in the field after a choice: with
   * "id", the field shows the id and not the label.
   */
  optionValue?: string;
  /**
   * Names the member used in the cell's React key. The position is added to it, so repeated
   * options still get distinct keys.
   */
  optionKey?: string;
  /**
   * Sets the grid's columns and the step for arrow keys in `moveInGrid`. With 1 the grid also gets
   * the list style.
   */
  numberOfColumns?: number;
  /**
   * Replaces the standard cell. It must call `onPress`, since a choice is made through that alone.
   */
  PickerItemComponent?: ComponentType<AppPickerItemProps>;
  itemContainerStyle?: CSSProperties;
  itemLabelStyle?: CSSProperties;
  itemFontSize?: number;
  placeholder?: string;
  label?: string;
  showTextInputLabel?: boolean;
  isMandatory?: boolean;
  inputLabelStyle?: CSSProperties;
  /**
   * Stands before the text and is left out if not given, whereas `defaultIcon` stands after it and
   * falls back to an arrow.
   */
  icon?: IconDefinition;
  defaultIcon?: IconDefinition;
  width?: number;
  wrapperInputStyle?: CSSProperties;
  textStyle?: CSSProperties;
  modalScreenStyle?: CSSProperties;
  transparent?: boolean;
  /** Any truthy value dims the page behind the window. */
  modalBackdrop?: unknown;
  /** Accepted without effect: no address of the places service can be reached from a page. */
  googleLocationApiKey?: string;
  title?: string;
}

/** A field that opens a window in which the user chooses one of the options. */
export function AppPicker({
  pickerType,
  options = [],
  selectedItem,
  onSelectItem,
  optionLabel = "label",
  optionValue,
  optionKey,
  numberOfColumns = 1,
  PickerItemComponent = AppPickerItem,
  itemContainerStyle,
  itemLabelStyle,
  itemFontSize,
  placeholder,
  label = "",
  showTextInputLabel,
  isMandatory,
  inputLabelStyle,
  icon,
  defaultIcon = Assets.icons.arrow_down,
  width,
  wrapperInputStyle,
  textStyle,
  modalScreenStyle,
  transparent = true,
  modalBackdrop,
}: AppPickerProps) {
  // Lets `onShow` find the first cell to focus. It stays null for the "city" type, which renders
  // no grid, and then no focus is moved from here.
  const grid = useRef<HTMLDivElement>(null);
  const [isOpen, setIsOpen] = useState(false);
  // A local copy, so that the field shows a new choice even if the caller does not pass it back.
  const [value, setValue] = useState(selectedItem);
  // Remembers the last property seen, to tell a change by the caller from a local choice.
  // Comparing with `value` instead would undo a choice at once whenever the caller leaves
  // `selectedItem` as it was.
  const [lastSelectedItem, setLastSelectedItem] = useState(selectedItem);
  // Setting state while rendering makes React render again before it shows anything, so the old
  // value never appears. The comparison is by identity: an object built anew on each render of the
  // caller counts as a change and replaces the local choice.
  if (lastSelectedItem !== selectedItem) {
    setLastSelectedItem(selectedItem);
    setValue(selectedItem);
  }
  const isEmoji = pickerType === "emoji";

  // An option { id: "7", label: "Risk" } gives "Risk" by default and "7" with `optionValue` "id".
  // Emojis have no members, so they are reported whole, as are plain values when `optionLabel` is
  // null and no `optionValue` is given.
  function choose(option: Option) {
    const member = isEmoji ? undefined : (optionValue ?? optionLabel);
    const chosen = member ? option[member] : option;
    setIsOpen(false);
    onSelectItem?.(chosen);
    setValue(chosen);
  }

  // Any falsy value shows the placeholder, in the placeholder's colour. A chosen emoji is kept
  // from translation, while its placeholder is not. When the window is shown, focus goes to the
  // first element in the grid that has tabindex 0 or is a button, so the arrow keys work from
  // there.
  return (
    <>
      <AppTouchable
        className={css.field}
        style={wrapperInputStyle}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onPress={() => setIsOpen(true)}
      >
        {showTextInputLabel && (
          <AppInputLabel label={label} isMandatory={isMandatory} style={{ marginLeft: 10, ...inputLabelStyle }} />
        )}
        <div className={css.box} style={{ width }}>
          {icon && <AppIcon icon={icon} color={baseNavyColour} />}
          <AppText
            className={css.text}
            preventTranslation={isEmoji && Boolean(value)}
            color={value ? "var(--darkGrey)" : "var(--inputPlaceholderColor)"}
            style={textStyle}
          >
            {value ? String(value) : placeholder}
          </AppText>
          <AppIcon icon={defaultIcon} size={20} color="var(--font_color)" />
        </div>
      </AppTouchable>
      <AppModal
        isModalVisible={isOpen}
        closeModal={() => setIsOpen(false)}
        closesOnEscape
        accessibilityLabel={label || placeholder}
        transparent={transparent}
        modalBackdrop={modalBackdrop}
        animationType="none"
        modalStyle={{ maxWidth: "min(600px, 95%)", maxHeight: "80%", margin: "auto", borderRadius: 10 }}
        onShow={() => grid.current?.querySelector<HTMLElement>("[tabindex='0'], button")?.focus()}
      >
        <AppBaseScreen
          className={css.window}
          isScrollable={false}
          backgroundColor="var(--backgroundColor)"
          style={modalScreenStyle}
        >
          {pickerType === "city" && <PlacesSearch startText={selectedItem} />}
          {(isEmoji || !pickerType) && (
            // biome-ignore lint/a11y/noStaticElementInteractions: the cells are the controls
            <div
              ref={grid}
              className={classNames(css.grid, numberOfColumns === 1 && css.list)}
              style={{ gridTemplateColumns: `repeat(${numberOfColumns}, auto)` }}
              onKeyDown={(event) => moveInGrid(event, numberOfColumns)}
            >
              {options.map((option, position) => (
                <PickerItemComponent
                  // biome-ignore lint/suspicious/noArrayIndexKey: lists of emojis hold some of them twice
                  key={`${optionKey ? option[optionKey] : option} ${position}`}
                  item={option}
                  optionLabel={!isEmoji && optionLabel}
                  itemContainerStyle={itemContainerStyle}
                  itemLabelStyle={itemLabelStyle}
                  itemFontSize={itemFontSize}
                  onPress={() => choose(option)}
                />
              ))}
            </div>
          )}
        </AppBaseScreen>
      </AppModal>
    </>
  );
}

/**
 * Keeps its own text, which starts from the picker's selection; null and undefined start it empty.
 */
function PlacesSearch({ startText }: { startText: unknown }) {
  // The starting text is read on mounting only, so a later change of the selection does not
  // overwrite what was typed.
  const [text, setText] = useState(String(startText ?? ""));
  return <AppTextInput value={text} onChangeText={setText} placeholder="Search" accessibilityLabel="Search" />;
}
