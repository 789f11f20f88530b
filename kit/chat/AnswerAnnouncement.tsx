import { HiddenText } from "@kit/text/HiddenText";
import { splitReasoning } from "@kit/text/markdown/AgentText";
import { useRef } from "react";
import { endingOf, endingTexts, hasWords } from "./answerEnding";
import { type ChatViewMessage, isAgentAnswer, isBeingWritten } from "./ChatViewMessage";

/** Makes screen readers read out an answer that arrives while the chat is open, once it is complete. */
export function AnswerAnnouncement({ messages }: { messages: readonly ChatViewMessage[] }) {
  const answer = messages.findLast(isAgentAnswer);
  const isComplete = answer && !isBeingWritten(answer);
  // An answer that was complete when the chat opened is not announced.
  const oldAnswer = useRef<ChatViewMessage["_id"] | null>(undefined);
  if (oldAnswer.current === undefined && messages.length > 0) oldAnswer.current = isComplete ? answer._id : null;

  return (
    <HiddenText role="status" preventTranslation>
      {isComplete && answer._id !== oldAnswer.current && spokenAnswer(answer)}
    </HiddenText>
  );
}

function spokenAnswer(answer: ChatViewMessage): string {
  const ending = endingOf(answer);
  const text = spokenText(hasWords(answer) ? (answer.text ?? "") : "");
  return ending ? `${text} ${endingTexts[ending]}`.trim() : text;
}

/** Not read out: code, the addresses of links and on their own, the line under a table's head, and markers. */
const unspoken = /```[\s\S]*?(?:```|$)|\]\([^)]{0,999}\)|(?:https?:\/\/|www\.)[^\s)>\]]+|^[ \t|:-]+$|[*_#`|>~[\]]+/gm;

/** The words of a Markdown text, without its reasoning. */
function spokenText(markdown: string): string {
  const answer = splitReasoning(markdown, false).filter(({ kind }) => kind === "content");
  const words = answer.map(({ text }) => text.replace(unspoken, " ")).join(" ");
  return words.replace(/\s+/g, " ").trim().slice(0, 1000);
}
