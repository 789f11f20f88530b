import { generationDefaults } from "@page/state/generationDefaults";
import { MRC_OPTIONS } from "@page/state/optionTables";
import { ModelParametersSliders } from "./ModelParametersSliders";
import { type HandleUpdate, ParameterColumn, ParameterSlider, ParameterSwitches } from "./Parameters";

/** The settings for the answerer's sources and for its model. A public name, kept on purpose. */
export const AnswererParametersSettings = ({ handleUpdate }: { handleUpdate: HandleUpdate }) => (
  <ParameterColumn>
    <ParameterSwitches options={MRC_OPTIONS} handleUpdate={handleUpdate} />
    <ParameterSlider
      config="parsingConfig"
      field="questionsLimit"
      label="Max questions (batch only)"
      minimumValue={1}
      maximumValue={25}
      step={1}
      start={generationDefaults.questionsLimit}
      handleUpdate={handleUpdate}
    />
    <ParameterSlider
      config="parsingConfig"
      field="qaDocTopK"
      label="Doc TopK"
      minimumValue={1}
      maximumValue={10}
      step={1}
      start={generationDefaults.qaDocTopK}
      handleUpdate={handleUpdate}
    />
    <ModelParametersSliders
      isQA
      step={5}
      temperatureProperty="qaTemperature"
      topPProperty="qaTopP"
      frequencyPenaltyProperty="qaFrequencyPenalty"
      presencePenaltyProperty="qaPresencePenalty"
      maxTokensProperty="qaMaxTokens"
      TopKProperty="qaTopK"
      handleUpdate={handleUpdate}
    />
  </ParameterColumn>
);
