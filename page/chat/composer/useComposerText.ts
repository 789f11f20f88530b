import type { Draft } from "@page/controls/chat/Draft";
import { useWrittenText } from "@page/controls/chat/useWrittenText";
import { type KeyboardEvent, useState } from "react";
import type { ChatInputProps } from "./ChatInputProps";
import { useMentionChoice } from "./useMentionChoice";

/** The hints disappear once the text is longer than this. */
const hintedTextLength = 10;

interface ComposerTextOptions extends Pick<ChatInputProps, "onSend" | "primaryAgentId" | "agentMode"> {
  draft: Draft;
  isDisabled: boolean;
  /** When false, Enter starts a new line. */
  canSendByEnter: boolean;
}

/** The text that the user is writing, and the prompts and tools that are offered for it. */
export function useComposerText({ draft, onSend, isDisabled, canSendByEnter, ...agent }: ComposerTextOptions) {
  const [areHintsShown, setAreHintsShown] = useState(true);
  const showHints = (text: string) => setAreHintsShown(text.length < hintedTextLength);
  const written = useWrittenText({
    draft,
    onSend,
    isDisabled,
    maxLength: 30_000,
    tooLongCaption: "Maximum 30K characters allowed",
    onWrite: showHints,
  });
  const { textArea, insert, sendWritten } = written;
  const mention = useMentionChoice(agent, insert);

  function leaveMention() {
    mention.close();
    textArea.current?.focus();
  }

  function handleComposerInput() {
    const { value = "", selectionStart = 0 } = textArea.current ?? {};
    mention.follow(value.slice(0, selectionStart));
    showHints(value);
  }

  function handleComposerKeyDown(event: KeyboardEvent) {
    // In scripts such as Japanese, Enter also completes a word.
    if (event.nativeEvent.isComposing || mention.takeKey(event)) return;
    if (event.key !== "Enter" || event.shiftKey || !canSendByEnter) return;
    event.preventDefault();
    sendWritten();
  }

  return { ...written, areHintsShown, mention, leaveMention, handleComposerInput, handleComposerKeyDown };
}
