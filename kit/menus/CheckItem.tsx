import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText, type AppTextProps } from "@kit/text/AppText";
import { useId } from "react";
import css from "./CheckItem.module.css";

export interface CheckItemProps extends Omit<AppTextProps, "id" | "style" | "leftIcon" | "onLeftIconPress"> {
  checked?: boolean;
  setChecked?: (isChecked: boolean) => void;
}

/** A box to tick and its text. Only the box can be pressed. */
export function CheckItem({ children, checked = false, setChecked, ...textProps }: CheckItemProps) {
  const id = useId();
  return (
    <div className={css.row}>
      {/* biome-ignore lint/a11y/useSemanticElements: an input cannot be drawn with the product's own glyphs */}
      <button
        type="button"
        role="checkbox"
        aria-checked={checked}
        aria-labelledby={id}
        className={css.box}
        onClick={() => setChecked?.(!checked)}
      >
        <AppIcon
          icon={checked ? Assets.icons.check : Assets.icons.uncheck}
          size={textProps.iconSize ?? 24}
          color={textProps.leftIconColor ?? textProps.color}
        />
      </button>
      <AppText {...textProps} id={id}>
        {children}
      </AppText>
    </div>
  );
}
