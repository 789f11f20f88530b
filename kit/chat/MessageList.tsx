import { AppFadeView } from "@kit/foundation/AppFadeView";
import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { type CSSProperties, type RefObject, useEffect, useRef, useState } from "react";
import type { ChatViewMessage } from "./ChatViewMessage";
import { MessageGroup } from "./MessageGroup";
import css from "./MessageList.module.css";
import { estimatedHeight } from "./MessageRow";
import type { MessageViewProps } from "./MessageViewProps";
import { groupMessages } from "./messageGroups";
import { useFollowedEnd } from "./useFollowedEnd";

export interface MessageListProps {
  /** From top to bottom. */
  messages: readonly ChatViewMessage[];
  view: MessageViewProps;
  isAnswering: boolean;
  hasEarlier: boolean;
  onLoadEarlier?: () => void;
  hasWayToEnd: boolean;
  hasAllAvatars: boolean;
  style?: CSSProperties;
}

/** The scrolling list of a chat's messages. It opens at its end and follows it while the reader is there. */
export function MessageList({
  messages,
  view,
  isAnswering,
  hasEarlier,
  onLoadEarlier,
  hasWayToEnd,
  hasAllAvatars,
  style,
}: MessageListProps) {
  const list = useRef<HTMLDivElement>(null);
  const { isAtEnd, onScroll, goToEnd } = useFollowedEnd(list, isAnswering);
  const [isLoadingEarlier, loadEarlier] = useLoadEarlier(list, onLoadEarlier);
  const groups = useGroups(messages);
  const firstDrawn = firstOfLastScreen(messages);

  return (
    <div className={css.frame} style={style}>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the list scrolls by keyboard */}
      <section ref={list} className={css.list} aria-label="Messages" tabIndex={0} onScroll={onScroll}>
        <div className={css.content}>
          {hasEarlier && (
            <AppFadeView duration={1000} className={css.earlier}>
              <AppText isClickable isHoverable={false} color="var(--primary_text)" onPress={loadEarlier}>
                Load previous messages
              </AppText>
            </AppFadeView>
          )}
          {groups.map((group, position) => (
            <MessageGroup
              key={group.key}
              group={group}
              view={view}
              hasAllAvatars={hasAllAvatars}
              below={hasAllAvatars ? undefined : groups[position + 1]?.messages[0]}
              firstDrawn={firstDrawn}
            />
          ))}
        </div>
      </section>
      {hasWayToEnd && !isAtEnd && !isLoadingEarlier && (
        <AppIcon
          icon={Assets.icons.arrow_down}
          isClickable
          accessibilityLabel="Go to the newest message"
          onPress={goToEnd}
          wrapperStyle={wayToEnd}
        />
      )}
    </div>
  );
}

const wayToEnd: CSSProperties = {
  position: "absolute",
  right: 15,
  bottom: 15,
  width: 30,
  height: 30,
  borderRadius: "50%",
  background: "var(--backgroundContrastColor)",
  boxShadow: "var(--shadow_menu)",
};

/** Groups are counted from the first message ever shown, so that they stay the same when older messages are loaded. */
function useGroups(messages: readonly ChatViewMessage[]) {
  const originId = useRef(messages[0]?._id);
  const origin = messages.findIndex(({ _id }) => _id === originId.current);
  if (origin < 0) originId.current = messages[0]?._id;
  return groupMessages(messages, Math.max(0, origin));
}

/** The index of the first message that can be seen at the end of the list. */
function firstOfLastScreen(messages: readonly ChatViewMessage[]): number {
  let height = 0;
  const lastUnseen = messages.findLastIndex((message) => {
    height += estimatedHeight(message);
    return height > 1.5 * window.innerHeight;
  });
  return Math.min(lastUnseen + 1, messages.length - 1);
}

/** Loads older messages above the text that is being read, which stays in its place. */
function useLoadEarlier(list: RefObject<HTMLElement | null>, onLoadEarlier?: () => void) {
  const [isLoading, setIsLoading] = useState(false);
  const newest = useRef(onLoadEarlier);
  newest.current = onLoadEarlier;

  useEffect(() => {
    if (!isLoading) return;
    // At the very top, the browser would not keep the text that is being read in its place.
    list.current?.scrollTo({ top: 5, left: 5, behavior: "smooth" });
    const loading = setTimeout(() => newest.current?.(), 500);
    const end = setTimeout(() => setIsLoading(false), 1000);
    return () => {
      clearTimeout(loading);
      clearTimeout(end);
    };
  }, [isLoading, list]);

  return [isLoading, () => setIsLoading(true)] as const;
}
