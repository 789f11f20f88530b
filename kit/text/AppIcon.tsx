import { classNames } from "@kit/foundation/classNames";
import { followSize } from "@kit/foundation/followSize";
import { HoverTooltip } from "@kit/foundation/HoverTooltip";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { type CSSProperties, type MouseEvent, type Ref, useEffect, useImperativeHandle, useRef, useState } from "react";
import css from "./AppIcon.module.css";
import { PlainText } from "./PlainText";
import { useTranslate } from "./translation";

export interface AppIconProps {
  ref?: Ref<HTMLSpanElement>;
  icon?: IconDefinition;
  imageSource?: string;
  emoji?: string;
  /** Glyph size, emoji size and corner radius. */
  size?: number;
  height?: number;
  width?: number;
  color?: string;
  activeColor?: string;
  isActive?: boolean;
  isHoverable?: boolean;
  label?: string;
  showToRight?: boolean;
  showToLeft?: boolean;
  labelStyle?: CSSProperties;
  justifyHorizontally?: boolean;
  style?: CSSProperties;
  emojiStyle?: CSSProperties;
  imageBorderRadius?: number;
  /** Without it a press does nothing. */
  isClickable?: boolean;
  onPress?: (event: MouseEvent<HTMLButtonElement>) => void;
  /** Of an icon that can be pressed. */
  tabIndex?: number;
  wrapperStyle?: CSSProperties;
  /** Hears where the box lies in the window, at first and whenever its size changes. */
  onLayout?: (frame: DOMRect) => void;
  accessibilityLabel?: string;
  /** The id of the element that names the icon for people. The label is then only for tools. */
  "aria-labelledby"?: string;
  /** Shown while the pointer is over the icon; also its name for assistive technology when there is no label. */
  tooltip?: string;
  popableViewStyle?: CSSProperties;
}

/** A glyph, a picture or an emoji in a box of fixed size. */
export function AppIcon(props: AppIconProps) {
  const { icon, imageSource, emoji, size = 18, height = size, width = size, label } = props;
  const { color = "var(--primary)", activeColor = "var(--primary)", showToRight = true, isClickable } = props;
  const [isHovered, setIsHovered] = useState(false);
  const boxRef = useFollowedBox(props);
  const translate = useTranslate();
  const isHighlighted = props.isActive || (props.isHoverable && isHovered);
  const tooltipText = props.tooltip && translate(props.tooltip);
  const name = props.accessibilityLabel ? translate(props.accessibilityLabel) : tooltipText;
  function press(event: MouseEvent<HTMLButtonElement>) {
    // Icons stand inside rows and cards that can be pressed themselves.
    event.stopPropagation();
    props.onPress?.(event);
  }
  const caption = label ? <PlainText style={props.labelStyle}>{label}</PlainText> : null;

  const box = (
    // biome-ignore lint/a11y/noStaticElementInteractions: the pointer only changes the colour
    <span
      ref={boxRef}
      className={classNames(css.box, props.justifyHorizontally && css.row)}
      style={{ width, height, borderRadius: size, ...props.style }}
      onMouseEnter={() => setIsHovered(true)}
      onMouseLeave={() => setIsHovered(false)}
    >
      {props.showToLeft && caption}
      {icon && !emoji && (
        <svg
          className={css.glyph}
          width={size}
          height={size}
          style={{ color: isHighlighted ? activeColor : color }}
          role={name && !isClickable ? "img" : undefined}
          aria-label={isClickable ? undefined : name}
          aria-hidden={name && !isClickable ? undefined : true}
        >
          <use href={icon.glyph} />
        </svg>
      )}
      {imageSource && !emoji && (
        <img
          src={imageSource}
          alt=""
          width={width}
          height={height}
          style={{ objectFit: "contain", borderRadius: props.imageBorderRadius }}
        />
      )}
      {emoji && (
        <span className={css.emoji} style={{ fontSize: size, color: "var(--primary)", ...props.emojiStyle }}>
          {emoji}
        </span>
      )}
      {showToRight && caption}
    </span>
  );

  const pressable = isClickable ? (
    <button
      type="button"
      tabIndex={props.tabIndex}
      className={css.press}
      style={props.wrapperStyle}
      aria-label={name}
      aria-labelledby={props["aria-labelledby"]}
      onClick={press}
    >
      {box}
    </button>
  ) : props.wrapperStyle ? (
    <span style={{ display: "inline-flex", ...props.wrapperStyle }}>{box}</span>
  ) : (
    box
  );
  if (!tooltipText) return pressable;
  return (
    <HoverTooltip text={tooltipText} style={props.popableViewStyle}>
      {pressable}
    </HoverTooltip>
  );
}

function useFollowedBox({ ref, onLayout }: Pick<AppIconProps, "ref" | "onLayout">) {
  const box = useRef<HTMLSpanElement>(null);
  useImperativeHandle(ref, () => box.current as HTMLSpanElement);
  const newestOnLayout = useRef(onLayout);
  newestOnLayout.current = onLayout;
  const isFollowed = onLayout !== undefined;

  useEffect(() => {
    const element = box.current;
    if (!element || !isFollowed) return;
    return followSize(element, () => newestOnLayout.current?.(element.getBoundingClientRect()));
  }, [isFollowed]);
  return box;
}
