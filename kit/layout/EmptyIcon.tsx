import type { CSSProperties, ReactNode } from "react";

export interface EmptyIconProps {
  children?: ReactNode;
  fontSize?: number;
  style?: CSSProperties;
  marginRight?: number;
  accessibilityLabel?: string;
}

/**
 * Stands where a screen's title would, for screens whose place in the menu already names them: it draws nothing. A
 * public name, kept on purpose.
 */
export const EmptyIcon = (_: EmptyIconProps) => null;
