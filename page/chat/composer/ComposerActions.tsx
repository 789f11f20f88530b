import { Assets } from "@kit/foundation/Assets";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppIcon } from "@kit/text/AppIcon";
import { ComposerButton } from "@page/controls/chat/ComposerButton";
import { isConnectedToCloud } from "@page/state/appValues";
import { useAppHelpers } from "@page/state/useAppHelpers";
import type { ChatInputProps } from "./ChatInputProps";

interface ComposerActionsProps
  extends Pick<
    ChatInputProps,
    | "agenticTooling"
    | "documentId"
    | "handleCanvasCreation"
    | "primaryAgentId"
    | "isSpeechGettingProcessed"
    | "isPlaying"
    | "stopAudio"
    | "isStreaming"
    | "isLastMessageEmpty"
    | "onCancel"
  > {
  /** A file is being uploaded or a recording transcribed. */
  isBusy: boolean;
  read: () => string;
  onSend: () => void;
}

const { canvas, bookmark, speakers, stopPlaying, stopGeneration, send } = Assets.icons;

export function ComposerActions({ isBusy, read, ...props }: ComposerActionsProps) {
  const { isUserContentAdmin, handleGenerationOfCustomPrompt } = useAppHelpers();
  const isConnected = useObservable(isConnectedToCloud);
  const savePrompt = () => handleGenerationOfCustomPrompt(read(), [props.primaryAgentId ?? ""], false);

  return (
    <>
      {props.agenticTooling && !props.documentId && (
        <ComposerButton
          name="Enable Canvas"
          icon={canvas}
          isEnabled={!isBusy && !props.isStreaming}
          onClick={() => props.handleCanvasCreation?.()}
        />
      )}
      {isUserContentAdmin() && isConnected && (
        <ComposerButton name="Save Prompt" icon={bookmark} isEnabled={!isBusy} onClick={savePrompt} />
      )}
      <MainAction isBusy={isBusy} {...props} />
    </>
  );
}

function MainAction(props: Omit<ComposerActionsProps, "read">) {
  const { isSpeechGettingProcessed, isPlaying, isStreaming, isBusy, isLastMessageEmpty } = props;
  if (isSpeechGettingProcessed) {
    return (
      <AppIcon
        icon={speakers}
        color="var(--orange)"
        tooltip="Generating Audio"
        wrapperStyle={{ alignItems: "center", justifyContent: "center", width: 30, height: 30 }}
      />
    );
  }
  if (isPlaying) {
    return (
      <ComposerButton name="Stop Audio" icon={stopPlaying} color="var(--red)" onClick={() => props.stopAudio?.()} />
    );
  }
  if (!isStreaming) return <ComposerButton name="Send" icon={send} isEnabled={!isBusy} onClick={props.onSend} />;
  return (
    <ComposerButton
      name="Cancel"
      icon={stopGeneration}
      color="var(--red)"
      isEnabled={!isBusy && !isLastMessageEmpty}
      onClick={() => props.onCancel?.()}
    />
  );
}
