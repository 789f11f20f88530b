import { AppProvider } from "@kit/foundation/appState";
import { initialAppState } from "@page/state/AppState";
import { ChatDraft } from "../ChatDraft";
import { ChatInput } from "./ChatInput";
import type { ChatInputProps } from "./ChatInputProps";

const agent: ChatInputProps = {
  primaryAgentId: "reviewer",
  agentMode: "retriever",
  agenticTooling: true,
  allowImagesUpload: true,
  allowAudiosUpload: true,
  allowFileUpload: true,
};
const customPrompts = ["Sum up the contract in five lines", "List every notice date as a table"].map((text, index) => ({
  id: String(index),
  interpolationString: text,
  availableToAgents: ["reviewer"],
  workspaceID: "w",
}));

const show = (props: ChatInputProps) => () => (
  <AppProvider initialState={{ ...initialAppState, customPrompts }} appReducer={(held) => held}>
    <ChatInput {...agent} onSend={console.log} {...props} />
  </AppProvider>
);
const stored = (name: string) => `https://files.example/w/1790000000000${name}?signature=1`;

/** Type "@" for the prompts and "~" for the tools. */
export const EmptyChat = show({
  isChatEmpty: true,
  quickQuestions: ["Which suppliers raise prices?", "When do we have to give notice?"],
});
export const Attachments = show({
  videoUrl: stored("tent.mp4"),
  fileUrls: [stored("halden-2026.pdf"), stored("lanes.xlsx")],
  imageUrls: ["/appLogo.png"],
  audioUrls: [stored("call.wav")],
});
const draft = new ChatDraft();
draft.recordings = [new Blob(["sound"])];
export const RecordingToTryAgain = show({ draft });
export const Answering = show({ isStreaming: true });
export const AnswerWithoutText = show({ isStreaming: true, isLastMessageEmpty: true });
export const GeneratingSpeech = show({ isSpeechGettingProcessed: true });
export const Speaking = show({ isPlaying: true });
export const ReadOnly = show({ canInteractWithChat: false });
export const HandedOffToHuman = show({
  canInteractWithChat: true,
  showWidgetChatsHistory: true,
  handedOffToHuman: true,
});
export const PlanToApprove = show({ planningExecution: "planning_requires_approval" });
