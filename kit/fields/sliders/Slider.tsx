import { classNames } from "@kit/foundation/classNames";
import type { ComponentProps, CSSProperties } from "react";
import css from "./Slider.module.css";

export interface SliderProps extends Omit<ComponentProps<"input">, "value" | "onChange" | "min" | "max" | "step"> {
  value: number;
  onValueChange: (value: number) => void;
  minimumValue?: number;
  maximumValue?: number;
  step?: number;
  style?: CSSProperties;
}

/**
 * The browser's slider in the theme's colours. It reports rounded decimal values, so a step of 0.1 never gives
 * 0.30000000000000004.
 */
export function Slider({
  value,
  onValueChange,
  minimumValue = 0,
  maximumValue = 100,
  step = 1,
  className,
  style,
  ...rest
}: SliderProps) {
  const range = maximumValue - minimumValue;
  const share = range > 0 ? Math.min(Math.max((value - minimumValue) / range, 0), 1) : 0;
  return (
    <input
      {...rest}
      type="range"
      className={classNames(css.slider, className)}
      style={{ "--share": share || 0, ...style } as CSSProperties}
      min={minimumValue}
      max={maximumValue}
      step={step}
      value={value}
      onChange={(event) => onValueChange(event.target.valueAsNumber)}
    />
  );
}
