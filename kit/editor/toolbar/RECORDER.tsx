import { Assets } from "@kit/foundation/Assets";
import { useState } from "react";
import type { AppQuantumEditorProps } from "../AppQuantumEditorProps";
import { ToolButton } from "./ToolButton";

/** Starts and ends dictation. The caller puts the words into the text. */
export function RECORDER({ onRecordClick }: Pick<AppQuantumEditorProps, "onRecordClick">) {
  const [isRecording, setIsRecording] = useState(false);
  async function press() {
    setIsRecording(!isRecording);
    if ((await onRecordClick?.(!isRecording)) === false) setIsRecording(false);
  }
  return (
    <ToolButton
      icon={isRecording ? Assets.icons.stopGeneration : Assets.icons.microphone}
      label={isRecording ? "Stop dictation" : "Dictate"}
      size={16}
      color={isRecording ? "var(--red)" : "var(--primary)"}
      onPress={press}
    />
  );
}
