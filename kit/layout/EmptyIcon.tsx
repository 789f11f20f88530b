import type { CSSProperties, ReactNode } from "react";

export interface EmptyIconProps {
  children?: ReactNode;
  fontSize?: number;
  style?: CSSProperties;
  marginRight?: number;
  accessibilityLabel?: string;
}

/**
 * Draws nothing. It takes the place of a title on screens that the menu already names. A public name, kept on purpose.
 */
export const EmptyIcon = (_: EmptyIconProps) => null;
