import { AppPopup, type AppPopupProps } from "@kit/windows/AppPopup";
import { useState } from "react";
import { AppMenuOptions, type AppMenuOptionsProps } from "./AppMenuOptions";

type WindowStyling = Pick<
  AppPopupProps,
  | "modalBackdrop"
  | "modalBarTitleStyle"
  | "modalInnerContentStyle"
  | "modalRightIconSize"
  | "modalStyle"
  | "modalWrapperStyle"
  | "rightIconModalStyle"
>;

export interface AppMenuOptionsPopupProps extends AppMenuOptionsProps, WindowStyling {
  /** The title over the main list. */
  popupTitleForMain?: string;
  popupPlacement?: AppPopupProps["placement"];
  popupTriggerIcon?: AppPopupProps["icon"];
  popupTriggerIconSize?: number;
}

/** A menu in a popup, which is titled with the option that is open. */
export function AppMenuOptionsPopup({
  popupTitleForMain,
  popupPlacement,
  popupTriggerIcon,
  popupTriggerIconSize,
  modalBackdrop,
  modalBarTitleStyle,
  modalInnerContentStyle,
  modalRightIconSize,
  modalStyle,
  modalWrapperStyle,
  rightIconModalStyle,
  onOptionPressed,
  onMainOpened,
  ...menuProps
}: AppMenuOptionsPopupProps) {
  const [title, setTitle] = useState(popupTitleForMain);
  return (
    <AppPopup
      icon={popupTriggerIcon}
      iconSize={popupTriggerIconSize}
      placement={popupPlacement}
      popupTitle={title}
      modalBackdrop={modalBackdrop}
      modalBarTitleStyle={modalBarTitleStyle}
      modalInnerContentStyle={modalInnerContentStyle}
      modalRightIconSize={modalRightIconSize}
      modalStyle={modalStyle}
      modalWrapperStyle={modalWrapperStyle}
      rightIconModalStyle={rightIconModalStyle}
    >
      <AppMenuOptions
        {...menuProps}
        onOptionPressed={(uid, option) => {
          setTitle(option.label);
          onOptionPressed?.(uid, option);
        }}
        // This function is new at each drawing, so it is called again at once when the chosen option has no sub-page.
        // The title then changes back.
        onMainOpened={() => {
          setTitle(popupTitleForMain);
          onMainOpened?.();
        }}
      />
    </AppPopup>
  );
}
