import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { longestLine } from "@kit/text/PlainText";
import { hasMarkdownLink, type Suggestion } from "./answerDetails";
import { colorWithAlpha } from "./colorWithAlpha";
import css from "./MessageFoot.module.css";
import type { MessageViewProps } from "./MessageViewProps";

export interface SuggestionChipProps {
  suggestion: Suggestion;
  view: Pick<MessageViewProps, "agentColor" | "onSendEvent">;
}

/** A question that a press sends as the user's next message. One with links is only read. */
export function SuggestionChip({ suggestion: { text, type }, view: { agentColor, onSendEvent } }: SuggestionChipProps) {
  const background = colorWithAlpha(agentColor, 0.1) ?? "var(--primary_soft)";
  if (hasMarkdownLink(text)) {
    return (
      <div className={css.suggestion} style={{ background }}>
        <AppText
          renderMarkdown
          showCopyButton={false}
          renderHTMLLinkPreview={false}
          markdownStyles={{ fontSize: "var(--extra_small_font_size)" }}
        >
          {text}
        </AppText>
      </div>
    );
  }
  const color = agentColor ?? "var(--primary_text)";
  return (
    <button type="button" className={css.suggestion} style={{ background, color }} onClick={() => onSendEvent?.(text)}>
      <AppIcon
        icon={type === "suggestion" ? Assets.icons.question_icon : Assets.icons.arrow_right}
        size={12}
        color={color}
      />
      {text.slice(0, longestLine)}
    </button>
  );
}
