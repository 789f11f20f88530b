import { AppIcon, type AppIconProps } from "@kit/text/AppIcon";

/** The small icon button in the rows of a tree. Tab skips it, because the row itself leads the focus to its buttons. */
export const SmallClickableIcon = (props: AppIconProps) => <AppIcon isClickable size={14} tabIndex={-1} {...props} />;
