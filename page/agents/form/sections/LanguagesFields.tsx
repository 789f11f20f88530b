import { useAgentValues } from "../AgentFormContext";
import { Note, PercentRow, SwitchRow } from "../fields/AgentFields";

export function LanguagesFields() {
  const isMultilingual = useAgentValues("isMultiLanguageEnabled").isMultiLanguageEnabled === true;
  return (
    <>
      <SwitchRow name="isMultiLanguageEnabled" />
      {isMultilingual && (
        <Note>Your agent will not be able to generate charts while the multilingual option is enabled.</Note>
      )}
      <SwitchRow name="advancedLanguageDetection" isLocked={!isMultilingual} />
      <SwitchRow name="showDetectedLanguage" isLocked={!isMultilingual} />
      <PercentRow name="languageDetectionConfidence" from={0.5} to={1} isEditEnabled={isMultilingual} />
    </>
  );
}
