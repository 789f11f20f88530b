import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppIcon } from "@kit/text/AppIcon";
import { AppModal } from "@kit/windows/modal/AppModal";
import { type CSSProperties, type MouseEvent, useRef, useState } from "react";
import css from "./AppButtonMultipleSelection.module.css";
import { ToolButton, type ToolButtonProps } from "./ToolButton";

export interface IconOption {
  id: string | number;
  icon: IconDefinition;
  /** A colour of the theme, by its name. */
  color: string;
}

interface AppButtonMultipleSelectionProps<Option extends IconOption> extends Omit<ToolButtonProps, "onPress" | "size"> {
  iconSize?: number;
  subOptions: readonly Option[];
  /** The trigger was pressed, or the menu is to close. */
  onPress: () => void;
  onOptionPress: (event: MouseEvent, option: Option) => void;
  subOptionsModalStyle?: CSSProperties;
  subOptionsIconStyle?: CSSProperties;
  isMenuVisible: boolean;
  readOnly?: boolean;
}

/** A tool with a row of choices under it. */
export function AppButtonMultipleSelection<Option extends IconOption>({
  iconSize = 14,
  subOptions,
  onPress,
  onOptionPress,
  subOptionsModalStyle,
  subOptionsIconStyle,
  isMenuVisible,
  readOnly,
  ...trigger
}: AppButtonMultipleSelectionProps<Option>) {
  const box = useRef<HTMLSpanElement>(null);
  const [corner, setCorner] = useState({ top: 0, left: 0 });

  function press() {
    const frame = box.current?.getBoundingClientRect();
    if (frame) setCorner({ top: frame.bottom, left: frame.left });
    onPress();
  }
  return (
    <span ref={box} className={css.trigger}>
      <ToolButton
        {...trigger}
        size={iconSize}
        disabled={readOnly}
        aria-haspopup="dialog"
        aria-expanded={isMenuVisible}
        onPress={press}
      />
      <AppModal
        isModalVisible={isMenuVisible}
        closeModal={onPress}
        closesOnEscape
        transparent
        accessibilityLabel={trigger.label}
        modalStyle={{ position: "absolute", ...corner, borderRadius: 10, ...subOptionsModalStyle }}
        modalInnerContentStyle={{ flexDirection: "row", gap: 5, padding: 5 }}
      >
        {subOptions.map((option) => (
          <AppIcon
            key={option.id}
            icon={option.icon}
            size={20}
            color={`var(--${option.color})`}
            isClickable
            accessibilityLabel={option.color === "white" ? "No color" : option.color}
            wrapperStyle={{ width: 30, height: 30 }}
            style={{ ...(option.color === "white" && outlined), ...subOptionsIconStyle }}
            onPress={(event) => onOptionPress(event, option)}
          />
        ))}
      </AppModal>
    </span>
  );
}

/** Makes a white icon visible on a white background. */
const outlined: CSSProperties = { filter: "drop-shadow(0 0 1px var(--true_black))" };
