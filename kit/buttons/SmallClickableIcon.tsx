import { AppIcon, type AppIconProps } from "@kit/text/AppIcon";

/** The small icon button of tree rows. The row leads the keyboard to it; by itself each would be a stop on the way on. */
export const SmallClickableIcon = (props: AppIconProps) => <AppIcon isClickable size={14} tabIndex={-1} {...props} />;
