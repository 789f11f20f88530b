import { useState } from "react";
import { AppTrackSlider, type AppTrackSliderProps } from "./AppTrackSlider";

function TrackSlider({ value, ...rest }: Omit<AppTrackSliderProps, "onValueChange">) {
  const [current, setCurrent] = useState(value);
  return <AppTrackSlider value={current} onValueChange={setCurrent} showValue aria-label="Example" {...rest} />;
}

export const States = () => (
  <div style={{ display: "grid", gap: 15, maxWidth: 320 }}>
    <TrackSlider value={50} />
    <TrackSlider
      value={0.25}
      minimumValue={0}
      maximumValue={1}
      step={0.01}
      visualMultiplier={100}
      valueLabel="Share"
      unitLabel="%"
      wrapperStyle={{ flexDirection: "row" }}
    />
    <TrackSlider value={0} />
    <TrackSlider value={100} />
    <TrackSlider value={8} minimumValue={8} maximumValue={8} valueLabel="Only one value" />
    <TrackSlider value={50} disabled />
  </div>
);
