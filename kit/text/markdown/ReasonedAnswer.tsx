import { Assets } from "@kit/foundation/Assets";
import { useState } from "react";
import { AppIcon } from "../AppIcon";
import { PlainText } from "../PlainText";
import { splitReasoning } from "./AgentText";
import { MarkdownBody, type MarkdownBodyProps } from "./MarkdownBody";
import css from "./ReasonedAnswer.module.css";

const { reasoning, thoughts, expandReasoning, collapseReasoning } = Assets.icons;

export interface ReasonedAnswerProps extends MarkdownBodyProps {
  isStreaming: boolean;
  /** Seconds. */
  reasonedFor?: number;
}

/** An answer whose reasoning waits behind a toggle. */
export function ReasonedAnswer({ text, isGrowing, isStreaming, reasonedFor = 0, ...body }: ReasonedAnswerProps) {
  const [isExpanded, setIsExpanded] = useState(false);
  const isReasoning = isStreaming && text.lastIndexOf("<think>") > text.lastIndexOf("</think>");
  const seconds = Math.round(reasonedFor);
  const sections = splitReasoning(text, isStreaming);
  const hasReasoning = sections.some((section) => section.kind === "thinking");

  return (
    <div className={css.view}>
      {hasReasoning && (
        <button
          type="button"
          className={css.toggle}
          aria-expanded={isExpanded}
          onClick={() => setIsExpanded(!isExpanded)}
        >
          <AppIcon icon={isReasoning ? reasoning : thoughts} size={14} color="var(--orange)" />
          <PlainText color="var(--orange)" fontWeight="bold" className={css.toggleText}>
            {isReasoning ? "Reasoning..." : `Reasoned for ${seconds} second${seconds > 1 ? "s" : ""}`}
          </PlainText>
          <AppIcon icon={isExpanded ? collapseReasoning : expandReasoning} size={14} color="var(--orange)" />
        </button>
      )}
      {sections.map((section, i) => {
        const isThinking = section.kind === "thinking";
        if (isThinking && !isExpanded) return null;
        return (
          <MarkdownBody
            {...body}
            // biome-ignore lint/suspicious/noArrayIndexKey: a growing text only adds sections
            key={i}
            text={section.text}
            isGrowing={isGrowing && i === sections.length - 1}
            className={isThinking ? css.thinking : i > 0 ? css.answer : undefined}
          />
        );
      })}
    </div>
  );
}
