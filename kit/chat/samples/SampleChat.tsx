import { useTheme } from "@kit/foundation/theme/theme";
import { withStreamingMark } from "@kit/text/streamingMark";
import { AppQuantumChat, type AppQuantumChatProps } from "../AppQuantumChat";
import { sampleStorage } from "./sampleFiles";
import { reader } from "./sampleMessages";

/** The message view as the chat screen sets it. */
export function SampleChat(props: AppQuantumChatProps) {
  const { mode } = useTheme();
  return (
    <AppQuantumChat
      user={reader}
      chatid="chat"
      sortOrder="asc"
      inverted={false}
      S3downloadUrlRequest={sampleStorage}
      agentDefaultIcon="/appLogo.png"
      renderMarkdown
      renderWithVanillaInput={false}
      showLoading={false}
      textToDisplayWhileLoading=""
      cursor={withStreamingMark("", mode).trim()}
      hideReasoning
      coder
      allowFeedback
      rlhf
      loadEarlier={false}
      showProcessingMetadata
      {...props}
    />
  );
}
