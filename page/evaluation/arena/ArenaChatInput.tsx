import { Assets } from "@kit/foundation/Assets";
import { ThemeMode, useTheme } from "@kit/foundation/theme/theme";
import { useTranslate } from "@kit/text/translation";
import { ComposerButton } from "@page/controls/chat/ComposerButton";
import { ComposerField } from "@page/controls/chat/ComposerField";
import { Draft } from "@page/controls/chat/Draft";
import { useWrittenText } from "@page/controls/chat/useWrittenText";
import { type KeyboardEvent, useEffect, useEffectEvent, useState } from "react";

interface ArenaChatInputProps {
  /** Written into the empty field, word by word. */
  placeholder?: string;
  /** Returns false when the text was not sent. It then returns to the field. */
  onSend?: (text: string) => unknown;
  /** Keeps the text that was not sent when the field is removed. */
  draft?: Draft;
  /** While this is false, a text that was sent stays in the field and is sent later. */
  isReady?: boolean;
  isStreaming?: boolean;
  onCancel?: () => void;
  agentColor?: string;
  /** The answers have no text yet, so nothing can be sent or cancelled. */
  isLastMessageEmpty?: boolean;
}

/** The field for a prompt that goes to both agents. */
export function ArenaChatInput({
  placeholder = "Ask me anything",
  onSend,
  draft,
  isReady = true,
  isStreaming = false,
  onCancel,
  agentColor = "var(--primary)",
  isLastMessageEmpty = false,
}: ArenaChatInputProps) {
  const { mode } = useTheme();
  const [ownDraft] = useState(() => new Draft());
  const { words, isTyped } = useTypedWords(useTranslate()(placeholder));
  const [isWaiting, setIsWaiting] = useState(false);
  const { textArea, read, sendWritten } = useWrittenText({
    draft: draft ?? ownDraft,
    onSend,
    isDisabled: !isTyped,
    maxLength: 10_000,
    tooLongCaption: "Maximum 10000 characters allowed",
  });

  function send() {
    if (!read().trim()) return;
    if (isReady) sendWritten();
    else setIsWaiting(true);
  }
  const sendWaiting = useEffectEvent(() => {
    if (!isWaiting) return;
    setIsWaiting(false);
    sendWritten();
  });
  useEffect(() => {
    if (isReady) sendWaiting();
  }, [isReady]);

  useEffect(() => {
    if (!isTyped) return;
    const timer = setTimeout(() => textArea.current?.focus(), 100);
    return () => clearTimeout(timer);
  }, [isTyped, textArea]);
  useEffect(() => {
    // The focus stays with people who have moved it by keyboard or opened a list.
    if (!isStreaming && !document.activeElement?.matches(":focus-visible, select")) textArea.current?.focus();
  }, [isStreaming, textArea]);

  function handleKeyDown(event: KeyboardEvent) {
    // In scripts such as Japanese, Enter also completes a word.
    if (event.key !== "Enter" || event.nativeEvent.isComposing) return;
    if (event.shiftKey) {
      requestAnimationFrame(() => textArea.current?.scrollBy?.(0, 25));
      return;
    }
    event.preventDefault();
    if (!isStreaming) send();
  }

  function press() {
    if (isStreaming) return onCancel?.();
    send();
    textArea.current?.focus();
  }

  const color = isStreaming ? "var(--red)" : agentColor;
  return (
    <ComposerField
      ref={textArea}
      placeholder={words}
      disabled={!isTyped}
      onKeyDown={handleKeyDown}
      // Somebody who goes on writing doesn't want the text to be sent yet.
      onInput={() => setIsWaiting(false)}
      actions={
        <ComposerButton
          name={isStreaming ? "Cancel" : "Send"}
          icon={isStreaming ? Assets.icons.stopGeneration : Assets.icons.send}
          color={mode === ThemeMode.BLUE ? "var(--white)" : color}
          isEnabled={!isLastMessageEmpty && !isWaiting}
          onClick={press}
        />
      }
    />
  );
}

/** Returns a text that grows word by word, as if somebody was typing it. */
function useTypedWords(text: string) {
  const [typed, setTyped] = useState({ words: "", isTyped: false });

  useEffect(() => {
    setTyped({ words: "", isTyped: false });
    const waiting = text.split(" ");
    let typing: ReturnType<typeof setInterval>;
    const start = setTimeout(() => {
      typing = setInterval(() => {
        const word = waiting.shift();
        if (word === undefined) clearInterval(typing);
        setTyped(({ words }) =>
          word === undefined ? { words, isTyped: true } : { words: `${words}${word} `, isTyped: false },
        );
      }, 30);
    }, 20);
    return () => {
      clearTimeout(start);
      clearInterval(typing);
    };
  }, [text]);

  return typed;
}
