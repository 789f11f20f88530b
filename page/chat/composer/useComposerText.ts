import { useToast } from "@kit/display/toast/ToastProvider";
import { type KeyboardEvent, useEffect, useLayoutEffect, useRef, useState } from "react";
import type { Draft } from "../Draft";
import type { ChatInputProps } from "./ChatInputProps";
import { useMentionChoice } from "./useMentionChoice";

const maxTextLength = 30_000;
/** Whoever has written more needs no hints. */
const hintedTextLength = 10;

interface ComposerTextOptions extends Pick<ChatInputProps, "onSend" | "primaryAgentId" | "agentMode"> {
  draft: Draft;
  isDisabled: boolean;
  /** Otherwise Enter begins a new line. */
  canSendByEnter: boolean;
}

/** The text that is being written. */
export function useComposerText({ draft, onSend, isDisabled, canSendByEnter, ...agent }: ComposerTextOptions) {
  const toast = useToast();
  const textArea = useRef<HTMLTextAreaElement>(null);
  const [areHintsShown, setAreHintsShown] = useState(true);
  const mention = useMentionChoice(agent, (start, end, text) => {
    const written = read();
    write(written.slice(0, start) + text + written.slice(end), start + text.length);
    textArea.current?.focus();
  });

  useLayoutEffect(() => {
    const field = textArea.current;
    if (!field) return;
    const stop = draft.showIn(field);
    setAreHintsShown(field.value.length < hintedTextLength);
    return stop;
  }, [draft]);
  useEffect(() => textArea.current?.focus(), []);
  useEffect(() => {
    // A field loses the focus when it is disabled.
    if (!isDisabled && document.activeElement === document.body) textArea.current?.focus();
  }, [isDisabled]);

  const read = () => textArea.current?.value ?? "";

  function write(text: string, caret = text.length) {
    const field = textArea.current;
    if (!field) return;
    field.value = text;
    field.setSelectionRange(caret, caret);
    if (caret === text.length) field.scrollTop = field.scrollHeight;
    setAreHintsShown(text.length < hintedTextLength);
  }

  /** What was not sent goes back to the user, who may have written on or gone elsewhere meanwhile. */
  async function send(text: string) {
    const isSent = await onSend?.(text);
    if (isSent === false && text.trim()) draft.takeBack(text);
  }

  function sendWritten() {
    const text = read();
    if (text.length > maxTextLength) {
      toast.show("Maximum 30K characters allowed", { type: "danger" });
      return;
    }
    write("");
    void send(text);
  }

  function leaveMention() {
    mention.close();
    textArea.current?.focus();
  }

  function handleComposerInput() {
    const { value = "", selectionStart = 0 } = textArea.current ?? {};
    mention.follow(value.slice(0, selectionStart));
    setAreHintsShown(value.length < hintedTextLength);
  }

  function handleComposerKeyDown(event: KeyboardEvent) {
    // Enter also ends the composition of a word in scripts that need one.
    if (event.nativeEvent.isComposing || mention.takeKey(event)) return;
    if (event.key !== "Enter" || event.shiftKey || !canSendByEnter) return;
    event.preventDefault();
    sendWritten();
  }

  return {
    textArea,
    areHintsShown,
    mention,
    leaveMention,
    read,
    write,
    send,
    sendWritten,
    handleComposerInput,
    handleComposerKeyDown,
  };
}
