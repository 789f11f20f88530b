import { useState } from "react";
import { SliderSettingField, type SliderSettingFieldProps } from "./SliderSettingField";

function Stored(props: Partial<SliderSettingFieldProps>) {
  const [value, setValue] = useState(props.initialValue);
  return <SliderSettingField {...props} initialValue={value} onSubmit={setValue} />;
}

export const Epochs = () => <Stored label="Epochs" initialValue={4} />;
export const Percentage = () => (
  <Stored
    label="Passing Threshold score (%)"
    initialValue={90}
    minimumValue={50}
    maximumValue={100}
    step={0.1}
    unitLabel="%"
  />
);
export const Unset = () => <Stored label="Number of checkpoints that are kept of every fine-tuning job" />;
