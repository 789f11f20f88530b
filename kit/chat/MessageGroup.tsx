import dayjs from "dayjs";
import { memo, useLayoutEffect, useRef, useState } from "react";
import type { ChatViewMessage } from "./ChatViewMessage";
import css from "./MessageGroup.module.css";
import { estimatedHeight, MessageRow } from "./MessageRow";
import type { MessageViewProps } from "./MessageViewProps";
import type { MessageGroupData } from "./messageGroups";

export interface MessageGroupProps {
  group: MessageGroupData;
  view: MessageViewProps;
  /** The message below the group; only where a run of messages has one avatar. */
  below?: ChatViewMessage;
  hasAllAvatars: boolean;
  /** From this place in the list on, messages are drawn at once. */
  firstDrawn: number;
}

const isSameGroup = (before: MessageGroupProps, after: MessageGroupProps) =>
  before.view === after.view &&
  before.below === after.below &&
  before.hasAllAvatars === after.hasAllAvatars &&
  before.group.newDay === after.group.newDay &&
  before.group.messages.length === after.group.messages.length &&
  before.group.messages.every((message, position) => message === after.group.messages[position]);

/** Messages that the browser leaves out together while they are far from the screen. */
export const MessageGroup = memo(function MessageGroup({
  group,
  view,
  below,
  hasAllAvatars,
  firstDrawn,
}: MessageGroupProps) {
  const { messages, newDay, start } = group;
  const element = useRef<HTMLDivElement>(null);
  // Until the reader comes near, the rest stands there as plain text.
  const [drawnFrom, setDrawnFrom] = useState(Math.max(0, firstDrawn - start));
  const isComplete = drawnFrom === 0;

  // Not in a later effect: the browser tells with the first frame that the group is on the screen.
  useLayoutEffect(() => {
    const target = element.current;
    if (isComplete || !target) return;
    const draw = (event: Event) => !(event as ContentVisibilityAutoStateChangeEvent).skipped && setDrawnFrom(0);
    target.addEventListener("contentvisibilityautostatechange", draw);
    return () => target.removeEventListener("contentvisibilityautostatechange", draw);
  }, [isComplete]);

  const height = isComplete ? undefined : messages.reduce((sum, message) => sum + estimatedHeight(message), 0);
  return (
    <>
      {newDay !== undefined && view.isDayDisplayed !== false && (
        <div className={css.day}>{dayjs.unix(newDay).format("DD MMM YY")}</div>
      )}
      <div
        ref={element}
        className={css.group}
        style={height ? { containIntrinsicHeight: `auto ${height}px` } : undefined}
      >
        {messages.map((message, position) => (
          <MessageRow
            key={message._id}
            message={message}
            view={view}
            hasAvatar={hasAllAvatars || !isSameAuthor(message, messages[position + 1] ?? below)}
            isDrawn={position >= drawnFrom}
          />
        ))}
      </div>
    </>
  );
}, isSameGroup);

const isSameAuthor = ({ user }: ChatViewMessage, next?: ChatViewMessage) =>
  next !== undefined && user?.name === next.user?.name && user?.id === next.user?.id;
