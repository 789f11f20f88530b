import { AppButton, type AppButtonProps } from "@kit/buttons/AppButton";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { inkOf } from "@kit/foundation/inkOf";
import { pageButtonLook } from "./pageButtonLook";

export interface ActionButtonProps extends Omit<AppButtonProps, "icon"> {
  icon?: IconDefinition;
  isDeletion?: boolean;
  isSecondary?: boolean;
  paddingLeft?: number;
  /** Without effect beside an icon, where it is always 20. */
  paddingRight?: number;
}

/** The page's standard button. */
export function ActionButton({
  icon,
  isDisabled = false,
  isDeletion = false,
  isSecondary = false,
  backgroundColor = isDeletion ? "transparent" : isSecondary ? "var(--lightGrey)" : "var(--primary)",
  fontColor = labelColour({ isDisabled, isDeletion, isSecondary }),
  paddingLeft,
  paddingRight,
  ...rest
}: ActionButtonProps) {
  // A white icon could not be seen on a light ground.
  const isOnPlainGround = (isDeletion || isSecondary) && !isDisabled;
  return (
    <AppButton
      isDisabled={isDisabled}
      awesomeIcon={icon}
      awesomeIconColor={isOnPlainGround ? fontColor : "var(--white)"}
      backgroundColor={backgroundColor}
      fontColor={fontColor}
      {...rest}
      {...pageButtonLook({ ...rest, hasIcon: Boolean(icon), paddingLeft, paddingRight })}
    />
  );
}

function labelColour({ isDisabled, isDeletion, isSecondary }: Record<string, boolean>) {
  if (isDisabled) return "var(--white)";
  if (isDeletion) return inkOf("var(--red)");
  return isSecondary ? "var(--secondary_button_label)" : "var(--black)";
}
