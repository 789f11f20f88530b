import { useToast } from "@kit/windows/toast/ToastProvider";
import { useEffect, useEffectEvent, useLayoutEffect, useRef } from "react";
import type { Draft } from "./Draft";

interface WrittenTextOptions {
  draft: Draft;
  /** Resolves to false when the text was not sent: its author then gets it back. */
  onSend?: (text: string) => unknown;
  isDisabled: boolean;
  maxLength: number;
  /** Said to whoever wants to send more. */
  tooLongCaption: string;
  /** Hears of every text that does not come from the keyboard. */
  onWrite?: (text: string) => void;
}

/** A text that is being written to agents. It lives in its field alone, so that typing draws nothing anew. */
export function useWrittenText(options: WrittenTextOptions) {
  const { draft, onSend, isDisabled, maxLength, tooLongCaption } = options;
  const toast = useToast();
  const textArea = useRef<HTMLTextAreaElement>(null);
  const reportText = useEffectEvent((text: string) => options.onWrite?.(text));

  useLayoutEffect(() => {
    const field = textArea.current;
    if (!field) return;
    const stop = draft.showIn(field);
    reportText(field.value);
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
    options.onWrite?.(text);
  }

  /** What was not sent goes back to the author, who may have written on or gone elsewhere meanwhile. */
  async function send(text: string) {
    const isSent = await onSend?.(text);
    if (isSent === false && text.trim()) draft.takeBack(text);
  }

  function sendWritten() {
    const text = read();
    if (text.length > maxLength) {
      toast.show(tooLongCaption, { type: "danger" });
      return;
    }
    write("");
    void send(text);
  }

  return { textArea, read, write, send, sendWritten };
}
