import { AppAvatar, type AppAvatarProps } from "@kit/avatars/AppAvatar";
import { AppButton } from "@kit/buttons/AppButton";
import { AppView } from "@kit/foundation/AppView";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { type CSSProperties, type ReactNode, useRef, useState } from "react";
import { AppModal } from "./modal/AppModal";

export interface AppPopupProps {
  children?: ReactNode;
  /** Makes the trigger an icon. Otherwise it is an avatar if `isAvatar` is set, or else a button. */
  isTriggerIcon?: boolean;
  isAvatar?: boolean;
  icon?: IconDefinition;
  iconSize?: number;
  iconStyle?: CSSProperties;
  iconColor?: string;
  avatarLabel?: string;
  avatarSize?: AppAvatarProps["size"];
  avatarLabelStyle?: CSSProperties;
  avatarStyle?: CSSProperties;
  btnTitle?: string;
  btnStyle?: CSSProperties;
  btnBackgroundColor?: string;
  /** A text before the trigger. A press on it calls `onPress`. */
  label?: string;
  labelStyle?: CSSProperties;
  labelWrapperStyle?: CSSProperties;
  labelColor?: string;
  leftIcon?: IconDefinition;
  preventTranslation?: boolean;
  onPress?: () => void;
  isClickable?: boolean;
  popupTitle?: string;
  isCloseButtonVisible?: boolean;
  modalRightIconSize?: number;
  rightIconModalStyle?: CSSProperties;
  modalBarTitleStyle?: CSSProperties;
  modalInnerContentStyle?: CSSProperties;
  modalStyle?: CSSProperties;
  modalWrapperStyle?: CSSProperties;
  modalBackdrop?: boolean;
  /** False puts the box into the window's top left corner. */
  isPositionRelativeToTrigger?: boolean;
  /** The offsets are subtracted from the trigger's position, so negative ones move the box down and to the right. */
  topOffset?: number;
  leftOffset?: number;
  /** "left" puts the box to the left of the position where it would otherwise begin. */
  placement?: string;
  isEnabled?: boolean;
  onPopupShow?: () => void;
}

/** A trigger that opens a small box at its own position. */
export function AppPopup({
  children,
  isTriggerIcon = true,
  isAvatar = false,
  icon,
  iconSize,
  iconStyle,
  iconColor,
  avatarLabel,
  avatarSize,
  avatarLabelStyle,
  avatarStyle,
  btnTitle,
  btnStyle,
  btnBackgroundColor,
  label,
  labelStyle,
  labelWrapperStyle,
  labelColor,
  leftIcon,
  preventTranslation = false,
  onPress,
  isClickable = false,
  popupTitle,
  isCloseButtonVisible = true,
  modalRightIconSize = 20,
  rightIconModalStyle,
  modalBarTitleStyle,
  modalInnerContentStyle,
  modalStyle,
  modalWrapperStyle,
  modalBackdrop = false,
  isPositionRelativeToTrigger = true,
  topOffset = 0,
  leftOffset = 0,
  placement,
  isEnabled = true,
  onPopupShow,
}: AppPopupProps) {
  const trigger = useRef<HTMLSpanElement>(null);
  const [isOpen, setIsOpen] = useState(false);
  const [corner, setCorner] = useState({ top: 0, left: 0 });

  function toggle() {
    if (!isEnabled) return;
    const triggerElement = trigger.current?.firstElementChild;
    if (isPositionRelativeToTrigger && triggerElement) {
      const { top, left } = triggerElement.getBoundingClientRect();
      setCorner({ top: top - topOffset, left: left - leftOffset });
    }
    setIsOpen(!isOpen);
  }

  return (
    <AppView style={{ flexDirection: "row", alignItems: "center" }}>
      {label && (
        <AppText
          preventTranslation={preventTranslation}
          color={labelColor}
          style={labelStyle}
          wrapperStyle={labelWrapperStyle}
          leftIcon={leftIcon}
          iconSize={iconSize}
          isHoverable
          isClickable={isClickable || Boolean(onPress)}
          onPress={onPress}
        >
          {label}
        </AppText>
      )}
      <span ref={trigger} style={{ display: "contents" }}>
        {isTriggerIcon ? (
          <AppIcon
            icon={icon}
            size={iconSize}
            style={iconStyle}
            color={isEnabled ? iconColor : "var(--grey)"}
            isClickable={isEnabled}
            onPress={toggle}
            accessibilityLabel={popupTitle ?? label ?? "Options"}
          />
        ) : isAvatar ? (
          <AppAvatar
            label={avatarLabel || "Not applicable"}
            size={avatarSize}
            labelStyle={avatarLabelStyle}
            style={avatarStyle}
            onPress={isEnabled ? toggle : undefined}
          />
        ) : (
          <AppButton
            title={btnTitle}
            style={btnStyle}
            backgroundColor={btnBackgroundColor}
            awesomeIcon={icon}
            awesomeIconColor={iconColor}
            isDisabled={!isEnabled}
            onPress={toggle}
          />
        )}
      </span>
      <AppModal
        ref={(box) => keepInWindow(box, placement === "left")}
        isModalVisible={isOpen}
        closeModal={() => setIsOpen(false)}
        closesOnEscape
        transparent
        modalBackdrop={modalBackdrop}
        modalTitle={popupTitle}
        accessibilityLabel={label ?? "Options"}
        isAppIconLeftAvailable={false}
        isCloseButtonVisible={isCloseButtonVisible}
        rightIconSize={modalRightIconSize}
        rightIconStyle={{ top: -17, right: -13, ...rightIconModalStyle }}
        headerContainerStyle={{ minHeight: 50 }}
        barTitleStyle={modalBarTitleStyle}
        modalInnerContentStyle={{ paddingTop: 0, ...modalInnerContentStyle }}
        modalStyle={{ position: "absolute", ...corner, width: "max-content", borderRadius: 10, ...modalStyle }}
        modalWrapperStyle={modalWrapperStyle}
        onShow={onPopupShow}
      >
        {children}
      </AppModal>
    </AppView>
  );
}

const windowMargin = 5;

/** Moves the box into the window, because the box of a trigger near the edge would be out of reach. */
function keepInWindow(box: HTMLElement | null, isLeftOfCorner: boolean) {
  if (!box) return;
  box.style.translate = "none";
  const { left, top, width, height } = box.getBoundingClientRect();
  const wantedLeft = isLeftOfCorner ? left - width : left;
  const nearest = (wanted: number, room: number) => Math.max(0, Math.min(wanted, room - windowMargin));
  const moveRight = nearest(wantedLeft, window.innerWidth - width) - left;
  const moveDown = nearest(top, window.innerHeight - height) - top;
  box.style.translate = `${moveRight}px ${moveDown}px`;
}
