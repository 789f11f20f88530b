import type { ParsingConfig } from "@page/data/model/nonModelTypes";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { type HandleUpdate, ParameterSlider } from "./Parameters";

type Field = keyof ParsingConfig;

export interface ModelParametersSlidersProps {
  handleUpdate: HandleUpdate;
  /** The sliders are for the model that answers questions, and not for the one that generates texts. */
  isQA?: boolean;
  /** The step of the slider for the longest answer. */
  step?: number;
  temperatureProperty: Field;
  topPProperty: Field;
  frequencyPenaltyProperty: Field;
  presencePenaltyProperty: Field;
  maxTokensProperty: Field;
  /** The field for "top k", which only models that answer questions have. */
  TopKProperty?: Field;
}

const tenths = { minimumValue: 0.1, maximumValue: 1, step: 0.1 };

/** The sliders that set how freely a model writes, and how much. */
export function ModelParametersSliders({
  handleUpdate,
  isQA = false,
  step = 50,
  ...fields
}: ModelParametersSlidersProps) {
  const multiplier = useAppHelpers().getContentMultiplier();
  const shared = { config: "parsingConfig", handleUpdate } as const;
  return (
    <>
      <ParameterSlider {...shared} {...tenths} label="Temperature" field={fields.temperatureProperty} />
      <ParameterSlider {...shared} {...tenths} label="TopP" field={fields.topPProperty} />
      <ParameterSlider {...shared} {...tenths} label="Frequency penalty" field={fields.frequencyPenaltyProperty} />
      <ParameterSlider {...shared} {...tenths} label="Presence penalty" field={fields.presencePenaltyProperty} />
      <ParameterSlider
        {...shared}
        label="Max tokens"
        field={fields.maxTokensProperty}
        minimumValue={isQA ? 50 : 300}
        maximumValue={(isQA ? 200 : 2000) * multiplier}
        step={step}
      />
      {isQA && fields.TopKProperty && (
        <ParameterSlider
          {...shared}
          label="Top K"
          field={fields.TopKProperty}
          minimumValue={1}
          maximumValue={20}
          step={1}
        />
      )}
    </>
  );
}
