import { AppTouchable } from "@kit/foundation/AppTouchable";
import { AppView, type AppViewProps } from "@kit/foundation/AppView";
import { classNames } from "@kit/foundation/classNames";
import { labelHash, notApplicable } from "@kit/foundation/labelColour";
import { AppText } from "@kit/text/AppText";
import type { CSSProperties } from "react";
import css from "./AppAvatar.module.css";

export interface AppAvatarProps extends AppViewProps {
  /** The full name, from which initials and colour are made. */
  label?: string;
  /** The diameter, by name or in pixels. */
  size?: "small" | "medium" | "large" | number;
  showBorder?: boolean;
  labelStyle?: CSSProperties;
  onPress?: () => void;
}

const namedSizes = {
  small: { diameter: 28, fontSize: 11 },
  medium: { diameter: 36, fontSize: 14 },
  large: { diameter: 52, fontSize: 20 },
};

const palette = [
  "#3B82F6",
  "#10B981",
  "#8B5CF6",
  "#F59E0B",
  "#EF4444",
  "#06B6D4",
  "#84CC16",
  "#EC4899",
  "#6366F1",
  "#14B8A6",
];

/** The first letters of the first and the last word; a single letter is no word. */
function initialsOf(label: string): string {
  const words = label.match(/\p{L}{2,}/gu) ?? [];
  const firstLetter = (word = "") => [...word][0] ?? "";
  return (firstLetter(words[0]) + (words.length > 1 ? firstLetter(words.at(-1)) : "")).toUpperCase();
}

/** A face without a picture: the initials of a name on its own colour. */
export function AppAvatar({
  label = notApplicable,
  size = "medium",
  showBorder = true,
  style,
  labelStyle,
  onPress,
  className,
  ...rest
}: AppAvatarProps) {
  const { diameter, fontSize } =
    typeof size === "number" ? { diameter: size, fontSize: 0.4 * size } : (namedSizes[size] ?? namedSizes.medium);
  const view = {
    // Names the avatar under the pointer and for assistive technology.
    title: label,
    ...rest,
    className: classNames(css.avatar, showBorder && css.bordered, className),
    style: {
      width: diameter,
      height: diameter,
      backgroundColor: label === notApplicable ? "#6B7280" : palette[Math.abs(labelHash(label)) % 10],
      ...style,
    },
  };
  const initials = (
    <AppText aria-hidden className={css.initials} fontWeight="600" style={{ fontSize, ...labelStyle }}>
      {initialsOf(label)}
    </AppText>
  );
  return onPress ? (
    <AppTouchable {...view} onPress={() => onPress()}>
      {initials}
    </AppTouchable>
  ) : (
    <AppView {...view} role="img">
      {initials}
    </AppView>
  );
}
