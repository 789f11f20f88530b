import { ModelParametersSliders } from "./ModelParametersSliders";
import { type HandleUpdate, ParameterColumn, ParameterSlider, ParameterSwitch } from "./Parameters";

/** The settings for the content generator's sources and for its model. A public name, kept on purpose. */
export function GenerationSettingsSection({ handleUpdate }: { handleUpdate: HandleUpdate }) {
  const generation = { config: "customGenerationConfig", handleUpdate } as const;
  const upToTwenty = { minimumValue: 1, maximumValue: 20, step: 1 };
  return (
    <ParameterColumn>
      <ParameterSwitch
        config="parsingConfig"
        field="agcEnabled"
        label="Authenticity check (coming soon)"
        handleUpdate={handleUpdate}
      />
      <ParameterSwitch {...generation} field="hasTopicsContext" label="Domain knowledge" />
      <ParameterSwitch {...generation} field="compressor" label="Compressed knowledge" />
      <ParameterSwitch {...generation} field="aiKnowledge" label="knReply" />
      <ParameterSlider {...generation} {...upToTwenty} field="topK" label="TopK" start={5} />
      <ParameterSlider {...generation} {...upToTwenty} field="docTopK" label="Doc TopK" start={2} />
      <ModelParametersSliders
        temperatureProperty="temperature"
        topPProperty="topP"
        frequencyPenaltyProperty="frequencyPenalty"
        presencePenaltyProperty="presencePenalty"
        maxTokensProperty="maxTokens"
        handleUpdate={handleUpdate}
      />
    </ParameterColumn>
  );
}
