import { loadPart } from "@kit/foundation/loadPart";
import { useSteadyRecord } from "@kit/foundation/useSteadyRecord";
import { AppText } from "@kit/text/AppText";
import { type CSSProperties, type ReactNode, useEffect } from "react";
import { AnswerAnnouncement } from "./AnswerAnnouncement";
import css from "./AppQuantumChat.module.css";
import { BuiltInComposer, type BuiltInComposerProps } from "./BuiltInComposer";
import type { ChatViewMessage } from "./ChatViewMessage";
import { MessageList } from "./MessageList";
import type { MessageViewProps } from "./MessageViewProps";

export interface AppQuantumChatProps extends MessageViewProps, BuiltInComposerProps {
  /** Only messages that have changed are drawn again. */
  messages?: readonly ChatViewMessage[];
  /** "asc" puts the oldest message first, anything else the newest. */
  sortOrder?: string;
  /** The first message stands at the bottom. */
  inverted?: boolean;

  /** Offers older messages at the head of the list. */
  loadEarlier?: boolean;
  onLoadEarlier?: () => void;
  /** Offers the way back to a reader who has left the list's end. */
  scrollToBottom?: boolean;
  /** False shows an avatar only at the last of several messages by one author. */
  showAvatarForEveryMessage?: boolean;

  /** In place of the messages of an empty chat. */
  showSplash?: boolean;
  splashTitle?: string;

  chatStyle?: CSSProperties;
  containerHeight?: number;
  messagesContainerStyle?: CSSProperties;

  /** False shows `children` in place of the built-in composer. */
  renderWithVanillaInput?: boolean;
  children?: ReactNode;
}

/** The messages of one chat, with what the agents made, above the composer. The caller keeps the messages. */
export function AppQuantumChat({
  messages = noMessages,
  sortOrder = "desc",
  inverted = true,
  loadEarlier = true,
  onLoadEarlier,
  scrollToBottom = false,
  showAvatarForEveryMessage = true,
  showSplash = false,
  splashTitle = "Hi, how can I help?",
  chatStyle,
  containerHeight,
  messagesContainerStyle,
  renderWithVanillaInput = true,
  children,
  isComposerDisabled = false,
  inputText,
  ...viewProps
}: AppQuantumChatProps) {
  const view = useSteadyRecord<MessageViewProps & BuiltInComposerProps>(viewProps);
  const sorted = inOrder(messages, sortOrder);
  const shown = inverted ? sorted.reverse() : sorted;
  // Loaded early, so that the first message of a new chat need not wait for it.
  useEffect(() => void loadPart(() => import("@kit/text/MarkdownRenderer")), []);
  const colours = { "--agent_color": view.agentColor ?? "var(--primary)" } as CSSProperties;

  return (
    <div className={css.chat} style={{ ...colours, ...chatStyle }}>
      {messages.length > 0 ? (
        <MessageList
          key={view.chatid}
          messages={shown}
          view={view}
          isAnswering={isComposerDisabled}
          hasEarlier={loadEarlier}
          onLoadEarlier={onLoadEarlier}
          hasWayToEnd={scrollToBottom}
          hasAllAvatars={showAvatarForEveryMessage}
          style={{ height: containerHeight, ...messagesContainerStyle }}
        />
      ) : (
        <div className={css.empty}>
          {showSplash && (
            <>
              {view.agentDefaultIcon && <img src={view.agentDefaultIcon} alt="" height={48} />}
              <AppText fontWeight="bold" className={css.splashTitle}>
                {splashTitle}
              </AppText>
            </>
          )}
        </div>
      )}
      <AnswerAnnouncement key={`announcement ${view.chatid}`} messages={shown} />
      {renderWithVanillaInput ? (
        <BuiltInComposer
          {...view}
          isComposerDisabled={isComposerDisabled}
          isLoading={messages.some((message) => message.loading)}
          inputText={inputText}
        />
      ) : (
        children
      )}
    </div>
  );
}

const noMessages: ChatViewMessage[] = [];

/** By time; equal or missing times keep the order in which the messages came. */
function inOrder(messages: readonly ChatViewMessage[], sortOrder: string): ChatViewMessage[] {
  const direction = sortOrder === "asc" ? 1 : -1;
  const timeOf = ({ createdAt }: ChatViewMessage) => createdAt ?? Number.NaN;
  return messages.toSorted((first, second) => direction * (timeOf(first) - timeOf(second)));
}
