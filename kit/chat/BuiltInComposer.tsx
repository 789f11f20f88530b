import { AppFadeView } from "@kit/foundation/AppFadeView";
import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { useTranslate } from "@kit/text/translation";
import { type KeyboardEvent, useState } from "react";
import css from "./BuiltInComposer.module.css";
import type { ChatViewMessage } from "./ChatViewMessage";
import type { MessageViewProps } from "./MessageViewProps";

export interface BuiltInComposerProps
  extends Pick<MessageViewProps, "user" | "isWebsite" | "textColor" | "showIconOnInputLeft" | "onSendEvent"> {
  /** An answer is being written. The message list follows it while the reader is at its end. */
  isComposerDisabled?: boolean;
  allowUserToTypeWhileGeneratingResponse?: boolean;
  /** The text that is sent. The caller keeps it equal to what `onInputTextChanged` reports. */
  inputText?: string;
  onInputTextChanged?: (text: string) => void;
  /** Takes a function that gives the list with the sent message. */
  setMessages?: (update: (messages: ChatViewMessage[]) => ChatViewMessage[]) => void;
  onCancel?: () => void;
  /** Enter sends, with Shift it begins a new line. */
  sendOnEnter?: boolean;
  maxInputLength?: number;
  placeholder?: string;
  placeholderDisabled?: string;
  suppressDisabledPlaceholder?: boolean;
  renderSendIcon?: boolean;
  /** The send control shows also without a text. */
  alwaysShowSend?: boolean;
  composerHeight?: number;
  maxComposerHeight?: number;
}

/** A simple place to write, for screens without a composer of their own. */
export function BuiltInComposer({
  user,
  isWebsite = false,
  textColor = "font_color",
  showIconOnInputLeft = false,
  onSendEvent,
  isComposerDisabled = false,
  isLoading,
  allowUserToTypeWhileGeneratingResponse = false,
  inputText = "",
  onInputTextChanged,
  setMessages,
  onCancel,
  sendOnEnter = false,
  maxInputLength = 1000,
  placeholder = "Ask me anything...",
  placeholderDisabled = "Let me think...",
  suppressDisabledPlaceholder = false,
  renderSendIcon = true,
  alwaysShowSend = true,
  composerHeight,
  maxComposerHeight,
}: BuiltInComposerProps & { isLoading: boolean }) {
  const translate = useTranslate();
  const [typedText, setTypedText] = useState("");
  const isBusy = isLoading || isComposerDisabled;

  function type(text: string) {
    setTypedText(text);
    onInputTextChanged?.(text);
  }
  function send() {
    const message: ChatViewMessage = {
      _id: Math.floor(Math.random() * 1_000_001),
      text: inputText,
      createdAt: Math.floor(Date.now() / 1000),
      user: { _id: user?.id ?? undefined, name: user?.name },
    };
    setMessages?.((messages) => [...messages, message]);
    onSendEvent?.([message]);
    type("");
  }
  function sendByKey(event: KeyboardEvent) {
    // Enter also ends the choice of a character in some languages.
    if (!sendOnEnter || event.key !== "Enter" || event.shiftKey || event.nativeEvent.isComposing) return;
    event.preventDefault();
    if (!isComposerDisabled && typedText.trim()) send();
  }

  return (
    <AppFadeView
      duration={1000}
      className={css.composer}
      style={{ background: `var(--${isWebsite ? "website_background_color" : "bubble_color"})` }}
    >
      {showIconOnInputLeft && <AppIcon icon={Assets.icons.arrow_right} size={16} />}
      <textarea
        // biome-ignore lint/a11y/noAutofocus: writing is what the view is opened for
        autoFocus
        aria-label={translate(placeholder)}
        placeholder={translate(isBusy && !suppressDisabledPlaceholder ? placeholderDisabled : placeholder)}
        disabled={isBusy && !allowUserToTypeWhileGeneratingResponse}
        maxLength={maxInputLength}
        value={typedText}
        onChange={(event) => type(event.target.value)}
        onKeyDown={sendByKey}
        style={{ color: `var(--${textColor})`, height: composerHeight, maxHeight: maxComposerHeight }}
      />
      {renderSendIcon &&
        (isComposerDisabled ? (
          <AppIcon
            icon={Assets.icons.close}
            size={20}
            color="var(--red)"
            isClickable
            accessibilityLabel="Cancel"
            onPress={onCancel}
          />
        ) : (
          (alwaysShowSend || typedText) && (
            <AppIcon icon={Assets.icons.answer_icon} size={20} isClickable accessibilityLabel="Send" onPress={send} />
          )
        ))}
    </AppFadeView>
  );
}
