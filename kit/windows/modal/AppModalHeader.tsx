import { Dialog } from "@base-ui/react/dialog";
import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import type { CSSProperties } from "react";
import css from "./AppModalHeader.module.css";

interface AppModalHeaderProps {
  modalTitle: string;
  isCloseButtonVisible: boolean;
  isBar: boolean;
  rightIconSize?: number;
  onRightIconPress?: () => void;
  rightIconStyle?: CSSProperties;
  isAppIconLeftAvailable?: boolean;
  leftIconStyle?: CSSProperties;
  barTitleStyle?: CSSProperties;
  headerContainerStyle?: CSSProperties;
}

export function AppModalHeader({
  modalTitle,
  isCloseButtonVisible,
  isBar,
  rightIconSize = 20,
  onRightIconPress,
  rightIconStyle,
  isAppIconLeftAvailable = true,
  leftIconStyle,
  barTitleStyle,
  headerContainerStyle,
}: AppModalHeaderProps) {
  return (
    <div className={css.header} data-bar={isBar || undefined} style={headerContainerStyle}>
      {isAppIconLeftAvailable && <span className={css.counterweight} style={leftIconStyle} />}
      <Dialog.Title className={css.title}>
        <AppText className={css.titleText} fontWeight="bold" style={barTitleStyle}>
          {modalTitle}
        </AppText>
      </Dialog.Title>
      {isCloseButtonVisible ? (
        <AppIcon
          icon={Assets.icons.close}
          color="var(--red)"
          size={rightIconSize}
          isClickable
          onPress={() => onRightIconPress?.()}
          accessibilityLabel="Close"
          wrapperStyle={{ ...(!isBar && { top: -28, right: -15 }), ...rightIconStyle }}
        />
      ) : (
        <span className={css.closePlace} />
      )}
    </div>
  );
}
