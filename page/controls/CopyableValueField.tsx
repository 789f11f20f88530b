import { AppTextInput } from "@kit/fields/text/AppTextInput";
import { AppView } from "@kit/foundation/AppView";
import { Assets } from "@kit/foundation/Assets";
import { classNames } from "@kit/foundation/classNames";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { isLargeScreen, isMobileScreen } from "@page/state/appValues";
import type { CSSProperties } from "react";
import css from "./CopyableValueField.module.css";
import { useCopyText } from "./useCopyText";

export interface CopyableValueFieldProps {
  value?: string | null;
  /** Called at a press, which then doesn't copy the value. */
  handleClick?: () => void;
  /** The input's name for assistive technology. The visible heading is `title`. */
  label?: string;
  title?: string;
  titleColor?: string;
  /** A text above the value. */
  caption?: string;
  /** A text under the value. */
  subcaption?: string;
  subCaptionColor?: string;
  /** Shows the value as bold text and not in an input. */
  showSimpleText?: boolean;
  showCopyIconOnSimpleText?: boolean;
  /** Masks the value until the user asks for it. */
  hideShowIcon?: boolean;
  /** Applied in large windows only. */
  marginLeft?: number;
  iconSize?: number;
  accessibilityLabel?: string;
  wrapperStyle?: CSSProperties;
  titleStyle?: CSSProperties;
  textContainer?: CSSProperties;
  textStyle?: CSSProperties;
  simpleTextWrapperStyle?: CSSProperties;
  simpleTextStyle?: CSSProperties;
  /** Accepted from older callers, without effect. */
  width?: number;
}

/** Shows a value that people read and copy, such as the id of a record. */
export function CopyableValueField({
  value,
  handleClick,
  label = "WorkspaceAPIkey",
  title,
  titleColor = "var(--font_color)",
  caption,
  subcaption,
  subCaptionColor = "var(--darkGrey)",
  showSimpleText = false,
  showCopyIconOnSimpleText = true,
  hideShowIcon = false,
  marginLeft = 100,
  iconSize,
  accessibilityLabel,
  wrapperStyle,
  titleStyle,
  textContainer,
  textStyle,
  simpleTextWrapperStyle,
  simpleTextStyle,
}: CopyableValueFieldProps) {
  const isLarge = useObservable(isLargeScreen);
  const isMobile = useObservable(isMobileScreen);
  const copyText = useCopyText();
  const text = value ?? "";
  const copy = handleClick ?? (() => copyText(text, "VcopyCaption"));

  return (
    <AppView className={css.column} style={wrapperStyle}>
      {title && (
        <AppText className={classNames(css.start, css.title)} fontWeight="bold" color={titleColor} style={titleStyle}>
          {title}
        </AppText>
      )}
      {caption && (
        <AppText className={classNames(css.start, css.caption)} numberOfLines={3}>
          {caption}
        </AppText>
      )}
      {showSimpleText ? (
        <div className={css.simple} style={simpleTextWrapperStyle}>
          {!isMobile && (
            <AppText
              preventTranslation
              className={css.value}
              fontWeight="bold"
              numberOfLines={3}
              style={simpleTextStyle}
            >
              {text}
            </AppText>
          )}
          {showCopyIconOnSimpleText && (
            <AppIcon icon={Assets.icons.copy} size={iconSize} tooltip="Copy" isClickable onPress={() => copy()} />
          )}
        </div>
      ) : (
        <AppTextInput
          value={text}
          editable={false}
          selectTextOnFocus={false}
          label={title ?? label}
          accessibilityLabel={accessibilityLabel}
          hideShowIcon={hideShowIcon}
          rightIcon={Assets.icons.copy}
          rightIconLabel="Copy"
          onRightIconClick={() => copy()}
          textContainer={{
            width: "min(100vw - 75px, 500px)",
            margin: `20px 0 20px ${isLarge ? marginLeft : 0}px`,
            backgroundColor: "var(--lightGrey)",
            ...textContainer,
          }}
          style={textStyle}
        />
      )}
      {subcaption && (
        <AppText color={subCaptionColor} numberOfLines={3}>
          {subcaption}
        </AppText>
      )}
    </AppView>
  );
}
