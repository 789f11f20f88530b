import { AppIcon, type AppIconProps } from "@kit/text/AppIcon";

/** The small icon button of tree rows. */
export const SmallClickableIcon = (props: AppIconProps) => <AppIcon isClickable size={14} {...props} />;
