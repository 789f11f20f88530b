import { HoverTooltip } from "@kit/foundation/HoverTooltip";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppIcon } from "@kit/text/AppIcon";
import { useTranslate } from "@kit/text/translation";
import type { ComponentProps } from "react";
import css from "./ComposerButton.module.css";

interface ComposerButtonProps extends ComponentProps<"button"> {
  /** The button's name, which is also its tooltip. */
  name: string;
  icon: IconDefinition;
  isEnabled?: boolean;
}

/** An icon button. While it is not enabled, it can still be focused and shows its tooltip. */
export function ComposerButton({ name, icon, color, isEnabled = true, onClick, ...rest }: ComposerButtonProps) {
  const translate = useTranslate();
  return (
    <HoverTooltip text={translate(name)} placement="top">
      <button
        type="button"
        className={css.button}
        style={{ color }}
        aria-label={translate(name)}
        aria-disabled={!isEnabled}
        onClick={isEnabled ? onClick : undefined}
        {...rest}
      >
        <AppIcon icon={icon} color="currentColor" />
      </button>
    </HoverTooltip>
  );
}
