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
  /** Hears of a text that stands there by itself, or is gone. */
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

  /** At the end, or in the place of what stands between `start` and `end`. */
  function insert(text: string, start = read().length, end = start) {
    const field = textArea.current;
    if (!field) return;
    field.focus();
    field.setSelectionRange(start, end);
    // As if it was typed, so that the browser can undo it, and what was typed before. A disabled field has no focus.
    const isTyped = document.activeElement === field && document.execCommand?.("insertText", false, text);
    if (isTyped) return;
    field.setRangeText(text, start, end, "end");
    field.scrollTop = field.scrollHeight;
    field.dispatchEvent(new Event("input", { bubbles: true }));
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
    if (textArea.current) textArea.current.value = "";
    options.onWrite?.("");
    void send(text);
  }

  return { textArea, read, insert, send, sendWritten };
}
