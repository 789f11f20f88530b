import { AppTouchable } from "@kit/foundation/AppTouchable";
import { Assets } from "@kit/foundation/Assets";
import { HoverTooltip } from "@kit/foundation/HoverTooltip";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { useTranslate } from "@kit/text/translation";
import dayjs from "dayjs";
import { countTools, inSeconds, sourcesOf, suggestionsOf } from "./answerDetails";
import { endingOf } from "./answerEnding";
import { ChatButton } from "./ChatButton";
import { isBeingWritten, isFromAssistant } from "./ChatViewMessage";
import type { MessageProps } from "./MessageBubble";
import css from "./MessageFoot.module.css";
import { SuggestionChip } from "./SuggestionChip";

interface MessageFootProps extends MessageProps {
  /** Called when the user finds the answer good. */
  onPraise: () => void;
}

/** Under a message: what can be done with it on the left, what is known about it on the right. */
export function MessageFoot({ message, view, onPraise }: MessageFootProps) {
  const { _id, metadata, createdAt, humanFeedback } = message;
  const { duration, thinkingTime, targetLanguage, routedModel } = metadata ?? {};
  const toolsCount = countTools(message);
  const isComplete = !isBeingWritten(message);
  const canBeJudged =
    isComplete && view.allowFeedback && isFromAssistant(message) && !endingOf(message) && _id !== greetingId;
  const isMemoryShown = view.showProcessingMetadata && metadata?.agent_processing_status === "memory_updated";
  const icons = Assets.icons;

  const time = isComplete && view.isTimeDisplayed !== false && Boolean(createdAt) && (
    <time className={css.time} style={{ color: `var(--${view.textColor ?? "font_color"})` }}>
      {dayjs.unix(createdAt as number).format("H:mm A")}
    </time>
  );
  return (
    <>
      <div className={css.foot}>
        <div className={css.actions}>
          {toolsCount > 0 && !view.isWidget && (
            <AppTouchable
              className={css.tools}
              accessibilityLabel={`Tools details (${toolsCount})`}
              onPress={() => view.handleShowSourcesDetails?.(sourcesOf(message))}
            >
              <AppIcon icon={icons.tools} size={11} />({toolsCount})
            </AppTouchable>
          )}
          {metadata?.quickApprove && (
            <ChatButton
              title="Approve"
              height={35}
              isDisabled={!view.requiresApproval}
              onPress={() => view.sendApprovalMessage?.("Approved", _id)}
            />
          )}
          {canBeJudged && (
            <>
              <Thumb
                label="Good answer"
                icon={icons.thumbsUp}
                isPressed={humanFeedback === "positive"}
                onPress={() => {
                  onPraise();
                  view.handleFeedback?.(_id, "positive");
                }}
              />
              <Thumb
                label="Bad answer"
                icon={icons.thumbsDown}
                isPressed={humanFeedback === "negative"}
                onPress={() => view.handleFeedback?.(_id, "negative")}
              />
            </>
          )}
          {!view.isWidget && time}
        </div>
        <div className={css.facts}>
          {suggestionsOf(message).map((suggestion, position) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: an agent may suggest the same twice
            <SuggestionChip key={position} suggestion={suggestion} view={view} />
          ))}
          {isMemoryShown && <Fact icon={icons.memory} size={12} text="Memory updated" color="var(--orange)" />}
          {view.showDuration && duration ? (
            <Fact icon={icons.duration} size={11} text={inSeconds(duration)} tooltip="Time to answer" />
          ) : null}
          {thinkingTime && thinkingTime > 0 ? (
            <Fact icon={icons.reasoning} size={12} text={inSeconds(thinkingTime)} tooltip="Time to reason" />
          ) : null}
          {view.showLanguage && targetLanguage && (
            <Fact icon={icons.language} size={12} text={targetLanguage.toUpperCase()} tooltip="Detected language" />
          )}
          {view.showRoutedModel && routedModel && (
            <Fact icon={icons.route} size={12} text={routedModel} tooltip="Chosen model" />
          )}
        </div>
      </div>
      {view.isWidget && time}
    </>
  );
}

/** Of the greeting that a screen may place before any answer. */
const greetingId = 2;

interface ThumbProps {
  label: string;
  icon: IconDefinition;
  isPressed: boolean;
  onPress: () => void;
}

function Thumb({ label, icon, isPressed, onPress }: ThumbProps) {
  const text = useTranslate()(label);
  return (
    <HoverTooltip text={text}>
      <AppTouchable className={css.thumb} accessibilityLabel={text} aria-pressed={isPressed} onPress={onPress}>
        <AppIcon icon={icon} size={16} color={isPressed ? "var(--agent_color)" : "var(--mediumGrey)"} />
      </AppTouchable>
    </HoverTooltip>
  );
}

interface FactProps {
  icon: IconDefinition;
  size: number;
  text: string;
  tooltip?: string;
  color?: string;
}

function Fact({ icon, size, text, tooltip, color = "var(--font_color)" }: FactProps) {
  const meaning = useTranslate()(tooltip ?? "");
  const look = { preventTranslation: true, leftIcon: icon, iconSize: size, color, className: css.fact };
  if (!meaning) return <AppText {...look}>{text}</AppText>;
  return (
    <HoverTooltip text={meaning}>
      <AppText {...look} tabIndex={0} accessibilityLabel={`${meaning}: ${text}`}>
        {text}
      </AppText>
    </HoverTooltip>
  );
}
