import { AppSwitch, type AppSwitchProps } from "@kit/inputs/AppSwitch";
import css from "./SettingsSwitch.module.css";

export interface SettingsSwitchProps extends Omit<AppSwitchProps, "displayIsTicked"> {
  /** The name of a theme token, as in "primary". */
  labelColor?: string;
  /** Accepted from older callers: the state always shows. */
  displayIsTicked?: boolean;
}

/** An on/off row of a settings list. */
export function SettingsSwitch({ labelColor = "darkGrey", ...switchProps }: SettingsSwitchProps) {
  const { disabled } = switchProps;
  return (
    <div className={css.setting} data-disabled={disabled || undefined}>
      <AppSwitch
        showTextInputLabel
        labelTextStyle={{ fontSize: "var(--small_font_size)", color: `var(--${disabled ? "darkGrey" : labelColor})` }}
        {...switchProps}
        displayIsTicked
      />
    </div>
  );
}
