import { AppSwitch, type AppSwitchProps } from "./AppSwitch";
import css from "./SettingsSwitch.module.css";

export interface SettingsSwitchProps extends Omit<AppSwitchProps, "displayIsTicked"> {
  /** The name of a theme token, as in "primary". */
  labelColor?: string;
  /** Accepted without effect. */
  displayIsTicked?: boolean;
  /** Reduces the height to 30 pixels, for use in bars. */
  isCompact?: boolean;
}

/** An on/off row of a settings list. */
export function SettingsSwitch({ labelColor = "darkGrey", isCompact = false, ...switchProps }: SettingsSwitchProps) {
  const { disabled } = switchProps;
  return (
    <div className={css.setting} data-disabled={disabled || undefined} data-compact={isCompact || undefined}>
      <AppSwitch
        showTextInputLabel
        labelTextStyle={{ fontSize: "var(--small_font_size)", color: `var(--${disabled ? "darkGrey" : labelColor})` }}
        size={isCompact ? "small" : undefined}
        {...switchProps}
        displayIsTicked
      />
    </div>
  );
}
