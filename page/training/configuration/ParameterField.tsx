import { SliderSettingField } from "@kit/fields/sliders/SliderSettingField";
import type { Parameter } from "./parameters";

interface ParameterFieldProps {
  parameter: Parameter;
  /** As it is stored. */
  value: unknown;
  onSubmit: (value: number) => void;
}

/** One of a training's numbers, edited in its place. */
export function ParameterField({ parameter, value, onSubmit }: ParameterFieldProps) {
  const { label, minimum, maximum, step, fallback, isShare } = parameter;
  const stored = Number(value) || fallback;
  return (
    <SliderSettingField
      label={label}
      minimumValue={minimum}
      maximumValue={maximum}
      step={step}
      // Without the noise of binary fractions: 0.07 is 7 per cent.
      initialValue={isShare ? Number((stored * 100).toPrecision(12)) : stored}
      onSubmit={(submitted) => onSubmit(isShare ? submitted / 100 : submitted)}
      textInputLabelStyleCore={{ marginLeft: 0 }}
      wrapperStyleNonEditable={{ margin: 0 }}
      coreViewStyle={{ minHeight: 30 }}
      actionsButtonsViewStyle={{ paddingRight: 0 }}
    />
  );
}
