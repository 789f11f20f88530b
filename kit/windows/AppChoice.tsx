import { AppButton } from "@kit/buttons/AppButton";
import { AppView } from "@kit/foundation/AppView";
import { AppText } from "@kit/text/AppText";
import { useTranslate } from "@kit/text/translation";
import type { ComponentType, CSSProperties, ReactNode } from "react";
import css from "./AppChoice.module.css";

export interface AppChoiceButtonProps {
  title: string;
  onPress?: () => void;
  isDisabled?: boolean;
  isDeletion?: boolean;
  style?: CSSProperties;
  wrapperStyle?: CSSProperties;
}

export interface AppChoiceProps {
  caption?: string;
  subCaption?: string;
  /** Shown between the sub caption and the notes. */
  children?: ReactNode;
  /** Explains what happens when the user confirms. */
  confirmCaption?: string;
  /** Explains what happens when the user cancels. */
  cancelCaption?: string;
  confirmButtonLabel?: string;
  cancelButtonLabel?: string;
  onConfirmButtonPress?: () => void;
  onCancelButtonPress?: () => void;
  /** Disables the confirm button. */
  actionButtonDisabled?: boolean;
  AppChoiceButton?: ComponentType<AppChoiceButtonProps>;
  confirmBtnStyle?: CSSProperties;
  cancelBtnStyle?: CSSProperties;
  captionStyle?: CSSProperties;
  subCaptionStyle?: CSSProperties;
  captionWrapperStyle?: CSSProperties;
  subCaptionWrapperStyle?: CSSProperties;
  wrapperStyle?: CSSProperties;
}

/** Asks the user to confirm or to cancel, and explains both. */
export function AppChoice({
  caption,
  subCaption,
  children,
  confirmCaption = "",
  cancelCaption = "",
  confirmButtonLabel = "Confirm",
  cancelButtonLabel = "Cancel",
  onConfirmButtonPress,
  onCancelButtonPress,
  actionButtonDisabled,
  AppChoiceButton = AppButton,
  confirmBtnStyle,
  cancelBtnStyle,
  captionStyle,
  subCaptionStyle,
  captionWrapperStyle,
  subCaptionWrapperStyle,
  wrapperStyle,
}: AppChoiceProps) {
  const translate = useTranslate();
  const note = (text: string) =>
    text && <AppText preventTranslation className={css.note}>{`•   ${translate(text)}`}</AppText>;
  return (
    <AppView className={css.panel} style={wrapperStyle}>
      <AppText className={css.caption} fontWeight="bold" style={captionStyle} wrapperStyle={captionWrapperStyle}>
        {caption}
      </AppText>
      <AppText style={subCaptionStyle} wrapperStyle={{ marginTop: 10, ...subCaptionWrapperStyle }}>
        {subCaption}
      </AppText>
      {children}
      <AppView className={css.notes}>
        {note(confirmCaption)}
        {note(cancelCaption)}
      </AppView>
      <AppView className={css.buttons}>
        <AppChoiceButton
          title={confirmButtonLabel}
          onPress={onConfirmButtonPress}
          isDisabled={actionButtonDisabled}
          style={confirmBtnStyle}
        />
        <AppChoiceButton
          title={cancelButtonLabel}
          onPress={onCancelButtonPress}
          isDeletion
          wrapperStyle={{ marginTop: 20 }}
          style={cancelBtnStyle}
        />
      </AppView>
    </AppView>
  );
}
