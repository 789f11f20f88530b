import { SliderSettingField } from "@kit/fields/sliders/SliderSettingField";
import type { Parameter } from "./parameters";

interface ParameterFieldProps {
  parameter: Parameter;
  /** The stored value, which may be of any type. */
  value: unknown;
  onSubmit: (value: number) => void;
}

/** The field for one number of a training, which is edited in place. */
export function ParameterField({ parameter, value, onSubmit }: ParameterFieldProps) {
  const { label, minimum, maximum, step, fallback, isShare } = parameter;
  const stored = Number(value) || fallback;
  return (
    <SliderSettingField
      label={label}
      minimumValue={minimum}
      maximumValue={maximum}
      step={step}
      // Rounded, because binary fractions would show 7.000000000000001 % for 0.07.
      initialValue={isShare ? Number((stored * 100).toPrecision(12)) : stored}
      onSubmit={(submitted) => onSubmit(isShare ? submitted / 100 : submitted)}
      textInputLabelStyleCore={{ marginLeft: 0 }}
      wrapperStyleNonEditable={{ margin: 0 }}
      coreViewStyle={{ minHeight: 30 }}
      actionsButtonsViewStyle={{ paddingRight: 0 }}
    />
  );
}
