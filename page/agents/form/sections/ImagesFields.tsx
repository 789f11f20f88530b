import { useAgentValues } from "../AgentFormContext";
import { makesSingleImages } from "../agentRules";
import { Choice, NumberRow, SwitchRow } from "../fields/AgentFields";
import { imageGenerationModels } from "../providerModels";

export function ImagesFields() {
  const isSingle = makesSingleImages(useAgentValues("baseImageGenerationModel"));
  return (
    <>
      <SwitchRow name="allowImagesGeneration" />
      <Choice name="baseImageGenerationModel" items={imageGenerationModels} />
      <NumberRow name="maxImagesGenerated" from={1} to={isSingle ? 1 : 4} />
    </>
  );
}
