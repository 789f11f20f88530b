import { AppView, type AppViewProps } from "@kit/foundation/AppView";
import css from "./AppButton.module.css";

interface AppButtonContentProps extends AppViewProps {
  backgroundColor?: string;
  borderColor?: string;
  start_base_button_colour: string;
  end_base_button_colour: string;
  /** With an icon, the row starts at the left edge. */
  icon?: unknown;
}

/** The coloured body of a button. */
export function AppButtonContent({
  backgroundColor,
  borderColor = "transparent",
  start_base_button_colour,
  end_base_button_colour,
  icon,
  style,
  ...rest
}: AppButtonContentProps) {
  const [start, end] = backgroundColor
    ? [backgroundColor, backgroundColor]
    : [start_base_button_colour, end_base_button_colour];
  return (
    <AppView
      className={css.body}
      style={{
        backgroundImage: `linear-gradient(${start}, ${end})`,
        borderColor,
        justifyContent: icon ? "flex-start" : "space-evenly",
        ...style,
      }}
      {...rest}
    />
  );
}
