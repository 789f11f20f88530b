import { AppText } from "@kit/text/AppText";
import { type CSSProperties, useState } from "react";
import { distributeWeights, type Weights } from "./distributeWeights";
import { Slider, type SliderProps } from "./Slider";
import css from "./WeightDistributionSlider.module.css";

export interface WeightDistributionSliderProps extends Omit<SliderProps, "value" | "onValueChange"> {
  /** Only the first value counts. For another record, the component needs another `key`. */
  initialWeights?: Weights;
  onWeightsChange: (weights: Weights) => void;
  containerStyle?: CSSProperties;
  sliderContainerStyle?: CSSProperties;
}

const defaultWeights: Weights = { correctness: 33.33, reasoning: 33.33, context_usage: 33.34 };

/** Sliders for named weights that add up to 100 per cent. */
export function WeightDistributionSlider({
  initialWeights = defaultWeights,
  onWeightsChange,
  containerStyle,
  sliderContainerStyle,
  ...sliderProps
}: WeightDistributionSliderProps) {
  const [weights, setWeights] = useState(initialWeights);

  function change(name: string, value: number) {
    const next = distributeWeights(weights, name, value);
    setWeights(next);
    onWeightsChange(next);
  }

  return (
    <div className={css.container} style={containerStyle}>
      {Object.entries(weights).map(([name, weight]) => {
        const label = `${name.charAt(0).toUpperCase()}${name.slice(1)}`;
        return (
          <div key={name} className={css.weight} style={sliderContainerStyle}>
            <AppText preventTranslation className={css.label}>
              {`${label}: ${weight.toFixed(1)}%`}
            </AppText>
            <Slider
              minimumValue={0}
              maximumValue={100}
              step={0.1}
              aria-label={label}
              className={css.slider}
              {...sliderProps}
              value={weight}
              onValueChange={(value) => change(name, value)}
            />
          </div>
        );
      })}
    </div>
  );
}
