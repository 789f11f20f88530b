import { AppText } from "@kit/text/AppText";
import type { CSSProperties } from "react";
import css from "./AppTrackSlider.module.css";
import { Slider, type SliderProps } from "./Slider";

export interface AppTrackSliderProps extends SliderProps {
  /** Shows `valueLabel`, the value and `unitLabel` in a line beside the slider. */
  showValue?: boolean;
  valueLabel?: string;
  unitLabel?: string;
  /** A factor for the shown value only: 100 shows 0.01 as 1. */
  visualMultiplier?: number;
  wrapperStyle?: CSSProperties;
}

const decimalsOf = (step?: number) => String(step ?? 1).split(".")[1]?.length ?? 0;

/** A slider with its value written beside it. */
export function AppTrackSlider({
  value,
  showValue,
  valueLabel = "",
  unitLabel = "",
  visualMultiplier = 1,
  wrapperStyle,
  style: _style,
  ...sliderProps
}: AppTrackSliderProps) {
  const shownValue = (value * visualMultiplier).toFixed(decimalsOf(sliderProps.step));
  return (
    <div className={css.box} style={wrapperStyle}>
      {showValue && <AppText className={css.value}>{`${valueLabel} ${shownValue} ${unitLabel}`}</AppText>}
      <Slider aria-valuetext={`${shownValue} ${unitLabel}`.trim()} {...sliderProps} value={value} />
    </div>
  );
}
