import { Assets } from "@kit/foundation/Assets";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppText } from "@kit/text/AppText";
import { VoiceRecorderButton } from "@page/controls/speech/VoiceRecorderButton";
import { useState } from "react";
import { useAgentForm, useAgentValues } from "../AgentFormContext";
import { canTakeDocuments } from "../agentModes";
import { lacksOwnModel } from "../agentRules";
import { Hint, SwitchRow } from "../fields/AgentFields";
import { VoiceFileField } from "../fields/VoiceFileField";
import { useDelayedLock } from "../useDelayedLock";

export function ToolsFields() {
  const { clearMemory } = useAgentForm();
  const { mode, allowAudiosGeneration } = useAgentValues("mode", "allowAudiosGeneration");
  const isPlanner = mode === "planner";
  return (
    <>
      {!isPlanner && <SwitchRow name="summarisation" />}
      <SwitchRow name="isLongTermMemoryEnabled" />
      <Hint>
        {isPlanner
          ? "Long term memory generated based on the plans executed to improve planning and execution skills longer term. It improves the agent behaviour overtime."
          : "Long term memory is retained across chats with the agent and is built when the user asks the agent to remember something. It improves the agent behaviour overtime"}
      </Hint>
      <AppText
        isClickable
        color="var(--red)"
        leftIcon={Assets.icons.delete}
        iconSize={12}
        wrapperStyle={{ alignSelf: "end", margin: "0 15px" }}
        onPress={clearMemory}
      >
        Clear memory
      </AppText>
      <ChartsSwitch />
      {canTakeDocuments(mode) && <SwitchRow name="allowDocsUpload" />}
      <SwitchRow name="allowImagesUpload" />
      <SwitchRow name="allowAudiosUpload" />
      <SwitchRow name="allowVideosUpload" />
      <SwitchRow name="allowIntrospection" />
      <SwitchRow name="allowAudiosGeneration" />
      <SwitchRow name="autoVoiceMode" isLocked={!allowAudiosGeneration} />
      <Voice />
      {isPlanner && (
        <AppText
          fontWeight="bold"
          color="var(--orange)"
          leftIcon={Assets.icons.warning}
          iconSize={12}
          wrapperStyle={{ margin: "10px 15px" }}
        >
          Planners must have access to agents with the necessary tools to perform tasks that involve files
        </AppText>
      )}
    </>
  );
}

function ChartsSwitch() {
  const values = useAgentValues("plainTextOutput", "llmBaseModel", "isMultiLanguageEnabled");
  const isLocked = useDelayedLock(lacksOwnModel(values) || values.isMultiLanguageEnabled === true, 500);
  return (
    <>
      <SwitchRow name="charting" isLocked={isLocked} />
      {isLocked && (
        <Hint>
          Charts generation is disabled due to multilingual mode or the LLM selected is not of type drevant/plivara
        </Hint>
      )}
    </>
  );
}

function Voice() {
  const { uploads } = useAgentForm();
  const { voiceFileKey } = useAgentValues("voiceFileKey");
  const percentage = useObservable(uploads.progress.voiceFileKey);
  const [isRecording, setIsRecording] = useState(false);
  const endRecording = () => setIsRecording(false);
  return (
    <VoiceFileField
      audioPath={voiceFileKey}
      onFileSelection={uploads.uploadVoiceFile}
      isFileUploadInProgress={percentage !== undefined}
      fileUploadProgress={percentage}
      isVoiceRecordingInProgress={isRecording}
    >
      <VoiceRecorderButton
        onRecordingStarted={() => setIsRecording(true)}
        onRecordingCompleted={(recording, address) => {
          URL.revokeObjectURL(address);
          endRecording();
          void uploads.uploadRecordedVoice(recording);
        }}
        onRecordingFailed={endRecording}
        onForcedStop={endRecording}
      />
    </VoiceFileField>
  );
}
