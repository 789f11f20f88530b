import { AppActivityIndicator } from "@kit/foundation/AppActivityIndicator";
import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText, type AppTextProps } from "@kit/text/AppText";
import type { CSSProperties } from "react";
import css from "./AppTextChip.module.css";

export interface AppTextChipProps extends Omit<AppTextProps, "children" | "style" | "color"> {
  label?: string;
  /** Passed to `onDeleteClick`. The default is the label. */
  item?: unknown;
  isTagDeletable?: boolean;
  // biome-ignore lint/suspicious/noExplicitAny: the caller chose the type of its item
  onDeleteClick?: (item: any) => void;
  showProgressIndicator?: boolean;
  /** Size of the icon before the text and of the delete icon. */
  iconSize?: number;
  borderRadius?: number;
  backgroundColor?: string;
  borderColor?: string;
  fontColor?: string;
  styleContainer?: CSSProperties;
  styleLabel?: CSSProperties;
  styleDelete?: CSSProperties;
}

/** A rounded chip. All other properties are passed on to its text. */
export function AppTextChip({
  label,
  item = label,
  isTagDeletable,
  onDeleteClick,
  showProgressIndicator,
  iconSize = 16,
  borderRadius = 25,
  backgroundColor = "var(--backgroundColor)",
  borderColor = "var(--primary)",
  fontColor = "var(--font_color)",
  styleContainer,
  styleLabel,
  styleDelete,
  ...textProps
}: AppTextChipProps) {
  return (
    <div className={css.chip} style={{ borderRadius, backgroundColor, borderColor, ...styleContainer }}>
      <AppActivityIndicator visible={showProgressIndicator} size={12} containerStyle={{ flex: "none", width: 24 }} />
      <AppText {...textProps} iconSize={iconSize} color={fontColor} style={styleLabel}>
        {label}
      </AppText>
      {isTagDeletable && (
        <AppIcon
          icon={Assets.icons.close}
          size={iconSize}
          color="var(--red)"
          style={styleDelete}
          wrapperStyle={{ marginLeft: 10 }}
          isClickable
          onPress={() => onDeleteClick?.(item)}
          accessibilityLabel={`Remove ${label ?? ""}`}
        />
      )}
    </div>
  );
}
