import { AppDot } from "@kit/foundation/AppDot";
import { AppTouchable, type PressEvent } from "@kit/foundation/AppTouchable";
import { classNames } from "@kit/foundation/classNames";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { lazyFloating } from "@kit/foundation/lazyNamed";
import { type CSSProperties, type HTMLAttributes, type ReactNode, Suspense, useEffect, useState } from "react";
import { AppIcon } from "./AppIcon";
import css from "./AppText.module.css";
import "./codeFunctions";
import "./copySelection";
import type { MarkdownOptions } from "./MarkdownRenderer";
import { PlainText } from "./PlainText";

const MarkdownRenderer = lazyFloating(() => import("./MarkdownRenderer"), "default");

type TextElementProps = Omit<HTMLAttributes<HTMLSpanElement>, "children" | "color" | "style" | "onCopy">;

export interface AppTextProps extends TextElementProps, MarkdownOptions {
  /** A translation key, or a list of alternative keys; any content with `preventTranslation`. */
  children?: ReactNode;
  /** For data, such as names that users typed: shown as it is. */
  preventTranslation?: boolean;
  style?: CSSProperties;
  color?: string;
  /** Anything but "normal" is bold. */
  fontWeight?: string | number;
  numberOfLines?: number;
  accessibilityLabel?: string;
  leftIcon?: IconDefinition;
  /** Drawn in the left icon's place. */
  emoji?: string;
  rightIcon?: IconDefinition;
  iconSize?: number;
  iconHeight?: number;
  iconWidth?: number;
  leftIconColor?: string;
  rightIconColor?: string;
  leftIconStyle?: CSSProperties;
  onLeftIconPress?: () => void;
  onRightIconPress?: () => void;
  /** The share done, from 0 to 1, as a dot beside the left icon. */
  trafficLightValue?: number;
  isClickable?: boolean;
  onPress?: (event: PressEvent) => void;
  /** Underlines the text while the pointer is over it. */
  isHoverable?: boolean;
  /** The text takes the width that the icons leave. */
  isTextLeftAligned?: boolean;
  wrapperStyle?: CSSProperties;
  clickableViewWrapperStyle?: CSSProperties;
  showTypingEffect?: boolean;
  /** Milliseconds between two typed characters. */
  typingSpeed?: number;
  renderMarkdown?: boolean;
  markdownStyles?: CSSProperties;
}

/** The text primitive of every screen: translated unless told not to, with icons beside it, or drawn as Markdown. */
export function AppText(props: AppTextProps) {
  const {
    children,
    preventTranslation,
    style,
    color,
    fontWeight,
    numberOfLines,
    accessibilityLabel,
    leftIcon,
    emoji,
    rightIcon,
    iconSize = 24,
    iconHeight = iconSize,
    iconWidth = iconSize,
    leftIconColor = color,
    rightIconColor = color,
    leftIconStyle,
    onLeftIconPress,
    onRightIconPress,
    trafficLightValue,
    isClickable,
    onPress,
    isHoverable = isClickable,
    isTextLeftAligned,
    wrapperStyle,
    clickableViewWrapperStyle,
    showTypingEffect,
    typingSpeed = 60,
    renderMarkdown,
    markdownStyles,
    className,
    "aria-labelledby": labelledBy,
    "aria-describedby": describedBy,
    "aria-current": current,
    ...rest
  } = props;
  const [isHovered, setIsHovered] = useState(false);
  const { markdownOptions, textProps } = splitOptions(rest);
  const shownText = useTypedText(children, Boolean(showTypingEffect) && !renderMarkdown, typingSpeed);

  const text = renderMarkdown ? (
    <div className={css.scroll}>
      <Suspense fallback={null}>
        <MarkdownRenderer
          markdownText={String(children ?? "")}
          style={{ color: "var(--font_color)", fontSize: "var(--small_font_size)", ...markdownStyles }}
          {...markdownOptions}
        />
      </Suspense>
    </div>
  ) : (
    <PlainText
      {...textProps}
      preventTranslation={preventTranslation}
      color={color}
      fontWeight={fontWeight}
      numberOfLines={numberOfLines}
      isUnderlined={isHovered && isHoverable}
      accessibilityLabel={accessibilityLabel}
      className={className}
      style={style}
    >
      {shownText}
    </PlainText>
  );

  // Most texts are only text: they need no row around them.
  const isBare = !leftIcon && !rightIcon && !isClickable && !isHoverable && !wrapperStyle && !isTextLeftAligned;
  if (isBare) return text;

  const row = (
    // biome-ignore lint/a11y/noStaticElementInteractions: the pointer only underlines the text
    <div
      className={classNames(css.row, rightIcon && css.spread, isClickable && css.clickable)}
      style={wrapperStyle}
      onMouseEnter={() => setIsHovered(true)}
      onMouseLeave={() => setIsHovered(false)}
    >
      {leftIcon && (
        <span className={css.leftIcon} style={{ minWidth: iconSize }}>
          <AppIcon
            icon={leftIcon}
            emoji={emoji}
            size={iconSize}
            height={iconHeight}
            width={iconWidth}
            color={leftIconColor}
            style={leftIconStyle}
            emojiStyle={leftIconStyle}
            isClickable={Boolean(onLeftIconPress)}
            onPress={onLeftIconPress}
            accessibilityLabel={onLeftIconPress && accessibilityLabel}
          />
          {trafficLightValue ? <AppDot forcedValue={trafficLightValue} /> : null}
        </span>
      )}
      {isTextLeftAligned ? <div className={css.fill}>{text}</div> : text}
      {rightIcon && (
        <span className={css.rightIcon}>
          <AppIcon
            icon={rightIcon}
            size={iconSize}
            height={iconHeight}
            width={iconWidth}
            color={rightIconColor}
            isClickable={Boolean(onRightIconPress)}
            onPress={onRightIconPress}
            accessibilityLabel={onRightIconPress && accessibilityLabel}
          />
        </span>
      )}
    </div>
  );
  if (!isClickable) return row;
  return (
    <AppTouchable
      onPress={onPress}
      accessibilityLabel={accessibilityLabel}
      aria-labelledby={labelledBy}
      aria-describedby={describedBy}
      aria-current={current}
      style={clickableViewWrapperStyle}
    >
      {row}
    </AppTouchable>
  );
}

const markdownOptionNames = new Set<string>([
  "isStillWritten",
  "showCopyButton",
  "renderHTMLinMarkdown",
  "coder",
  "showCodeInExecution",
  "hideReasoning",
  "reasonedFor",
  "renderHTMLLinkPreview",
  "customChartingConfig",
  "S3downloadUrlRequest",
  "workspaceid",
  "onCopy",
  "copyIconColor",
  "showFeedbackButtons",
  "onPositiveFeedbackPress",
  "onNegativeFeedbackPress",
  "showTextToSpeech",
  "isSpeechGettingProcessed",
  "updateTextForSpeech",
] satisfies (keyof MarkdownOptions)[]);

function splitOptions(rest: TextElementProps & MarkdownOptions) {
  const markdownOptions: Record<string, unknown> = { showCopyButton: true };
  const textProps: Record<string, unknown> = {};
  for (const [name, value] of Object.entries(rest)) {
    if (value !== undefined) (markdownOptionNames.has(name) ? markdownOptions : textProps)[name] = value;
  }
  return { markdownOptions: markdownOptions as MarkdownOptions, textProps: textProps as TextElementProps };
}

/** Types out the first text. Once it is complete, later texts are shown at once. */
function useTypedText(content: ReactNode, isTyping: boolean, typingSpeedMs: number): ReactNode {
  const [typedLength, setTypedLength] = useState(0);
  const [hasFinished, setHasFinished] = useState(false);
  const text = isTyping && typeof content === "string" && !hasFinished ? content : undefined;

  useEffect(() => {
    if (text === undefined) return;
    let length = 0;
    setTypedLength(0);
    const timer = setInterval(() => {
      length += 1;
      setTypedLength(length);
      if (length < text.length) return;
      clearInterval(timer);
      setHasFinished(true);
    }, typingSpeedMs);
    return () => clearInterval(timer);
  }, [text, typingSpeedMs]);

  // Half an emoji would show as a box.
  return text === undefined ? content : text.slice(0, typedLength).replace(/[\uD800-\uDBFF]$/, "");
}
