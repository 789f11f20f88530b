import { AppView } from "@kit/foundation/AppView";
import { Assets } from "@kit/foundation/Assets";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { lazyFloating } from "@kit/foundation/lazyNamed";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText, type AppTextProps } from "@kit/text/AppText";
import { useTranslate } from "@kit/text/translation";
import { type CSSProperties, Suspense, useEffect, useEffectEvent, useRef, useState } from "react";
import css from "./AppButtonMenu.module.css";

const MenuPanel = lazyFloating(() => import("./MenuPanel"), "default");

export interface MenuEntry {
  id?: string | number;
  label?: string;
  icon?: IconDefinition;
  /** Shows a dividing line in place of an entry. */
  isDivider?: boolean;
}

export interface AppButtonMenuProps extends Omit<AppTextProps, "children" | "id"> {
  mainActionLabel?: string;
  onClickMainAction?: () => void;
  // biome-ignore lint/suspicious/noExplicitAny: the caller chose the type of its ids
  onClickMenuItem?: (id: any) => void;
  onMenuOpened?: () => void;
  /** Also called once when the component is first shown. */
  onMenuClosed?: () => void;
  options?: readonly MenuEntry[];
  menuItemStyle?: CSSProperties;
  menuItemIconSize?: number;
  labelStyle?: CSSProperties;
  chevronColor?: string;
  chevronSize?: number;
  /** The side of the label on which the menu opens, where there is room. */
  anchorPosition?: "top" | "bottom";
  /** Every change opens the menu. */
  forceOpening?: unknown;
  /** Every change closes the menu, even if `forceOpening` changes at the same time. */
  forceClosing?: unknown;
  containerStyle?: CSSProperties;
  /** Style of the panel, which `left` and `top` place. It also replaces `labelStyle`. */
  style?: CSSProperties;
}

/** A main action with a chevron beside it that opens a menu of further actions. */
export function AppButtonMenu({
  mainActionLabel,
  onClickMainAction,
  onClickMenuItem,
  onMenuOpened,
  onMenuClosed,
  options = [],
  menuItemStyle,
  menuItemIconSize = 24,
  labelStyle,
  color,
  chevronColor = color,
  chevronSize = 24,
  anchorPosition = "bottom",
  forceOpening,
  forceClosing,
  containerStyle,
  wrapperStyle,
  rightIconColor = chevronColor,
  style,
  ...labelProps
}: AppButtonMenuProps) {
  const translate = useTranslate();
  const container = useRef<HTMLDivElement>(null);
  const chevron = useRef<HTMLButtonElement>(null);
  const [isOpen, setIsOpen] = useState(false);
  const [isOpenedByKey, setIsOpenedByKey] = useState(false);
  const [wasOpened, setWasOpened] = useState(false);
  if (isOpen && !wasOpened) setWasOpened(true);

  const [forced, setForced] = useState({ forceOpening, forceClosing });
  if (forced.forceOpening !== forceOpening || forced.forceClosing !== forceClosing) {
    setForced({ forceOpening, forceClosing });
    setIsOpen(forced.forceClosing === forceClosing);
  }

  const report = useEffectEvent((isMenuOpen: boolean) => {
    if (isMenuOpen) onMenuOpened?.();
    else onMenuClosed?.();
  });
  useEffect(() => report(isOpen), [isOpen]);

  return (
    <AppView
      ref={container}
      className={css.container}
      style={{ ...wrapperStyle, ...containerStyle }}
      onPointerEnter={MenuPanel.preload}
    >
      <AppText
        isClickable
        isHoverable={false}
        color={color}
        {...labelProps}
        style={style ?? labelStyle}
        onPress={() => onClickMainAction?.()}
      >
        {mainActionLabel}
      </AppText>
      <button
        ref={chevron}
        type="button"
        className={css.chevron}
        aria-label={translate("More actions")}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        aria-describedby={labelProps["aria-describedby"]}
        onClick={(event) => {
          event.stopPropagation();
          // `detail` is 0 when the button was pressed by keyboard.
          setIsOpenedByKey(event.detail === 0);
          setIsOpen(!isOpen);
        }}
      >
        <AppIcon icon={Assets.icons.arrow_down} size={chevronSize} color={rightIconColor} />
      </button>
      {wasOpened && (
        <Suspense>
          <MenuPanel
            container={container}
            chevron={chevron}
            isOpen={isOpen}
            isOpenedByKey={isOpenedByKey}
            onClose={() => setIsOpen(false)}
            options={options}
            onChoose={onClickMenuItem}
            side={anchorPosition}
            style={style}
            itemStyle={menuItemStyle}
            iconSize={menuItemIconSize}
          />
        </Suspense>
      )}
    </AppView>
  );
}
