/*
 * Renders a paragraph with a question or answer icon beside it unless it is read-only, and below
 * it the answers the element carries, joined by "or". Two hooks keep the element's data in step
 * with its text, as effects after rendering: useParsedText withdraws isParsed once the text
 * differs from the parsed one, and useOutdatedAnswers drops answers and the isAnswer mark once the
 * text is blank. Both go through block.note rather than local state, so what is shown comes from
 * the element itself.
 */
import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { type CSSProperties, Fragment, useEffect } from "react";
import { Node } from "slate";
import type { RenderElementProps } from "slate-react";
import type { QuantumElement } from "../../documentValues";
import { QuantumConfig } from "../../library/QuantumConfig";
import { useBlock } from "../useBlock";
import css from "./AppQuantumAQuestionBlock.module.css";
import { useParsedText } from "./useParsedText";

interface Answer {
  answer?: string | null;
  translatedAnswer?: string | null;
  documentId?: string | null;
}

interface AppQuantumAQuestionBlockProps extends RenderElementProps {
  style?: CSSProperties;
  readOnly?: boolean;
  /** Where the documents that answers name can be opened. */
  baseDocumentRedirectLink?: string;
}

/** A question with its answers, or a paragraph that answers one. */
export function AppQuantumAQuestionBlock({ attributes, children, element, ...props }: AppQuantumAQuestionBlockProps) {
  useParsedText(element);
  useOutdatedAnswers(element);
  const { isAnswer, isParsed } = element;
  // Encoding keeps an id one path segment: "a/b" under the base "answerer" becomes
  // "answerer/a%2Fb".
  const addressOf = (documentId: string) => `${props.baseDocumentRedirectLink}/${encodeURIComponent(documentId)}`;
  // The list takes precedence, and a null or missing list falls back to the single answer. The
  // rendering accepts both shapes because [answers].flat() turns a lone answer into an array of
  // one and leaves a list as it is.
  const answers = (element[QuantumConfig.ANSWERS_PROPERTY] ?? element[QuantumConfig.ANSWER_PROPERTY]) as
    | Answer[]
    | Answer
    | null;
  return (
    <div className={css.block}>
      {!props.readOnly && (
        <span contentEditable={false} className={css.icon}>
          <AppIcon
            icon={isAnswer ? Assets.icons.answer_icon : Assets.icons.question_icon}
            size={QuantumConfig.EDITOR_ICON_SIZE}
            color={isAnswer || isParsed ? "var(--green)" : "var(--primary)"}
            accessibilityLabel={isAnswer ? "Answer" : "Question"}
          />
        </span>
      )}
      <div className={css.content}>
        <p {...attributes} className={css.text} style={props.style}>
          {children}
        </p>
        {answers && (
          <div contentEditable={false} className={css.answers}>
            {[answers].flat().map((answer, position) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: two documents may give the same answer
              <Fragment key={position}>
                {position > 0 && "or "}
                <b>{answer.translatedAnswer || answer.answer}</b>
                {" ("}
                {answer.documentId && (
                  <a href={addressOf(answer.documentId)} target="_blank" rel="noopener noreferrer">
                    {answer.documentId}
                  </a>
                )}
                {") "}
              </Fragment>
            ))}
          </div>
        )}
      </div>
    </div>
  );
}

/** Removes the answers when the question is empty. */
function useOutdatedAnswers(element: QuantumElement) {
  const block = useBlock(element);
  // Text of spaces alone counts as empty too.
  const isEmpty = !Node.string(element).trim();
  const { ANSWERS, ANSWER, isAnswer } = element;
  useEffect(() => {
    if (!isEmpty) return;
    // Testing for a value first means that nothing is noted for a property already cleared, so the
    // effect comes to rest when it runs again after its own changes.
    if (ANSWERS) block.note({ ANSWERS: null });
    if (ANSWER) block.note({ ANSWER: null });
    if (isAnswer) block.note({ isAnswer: false });
  }, [isEmpty, ANSWERS, ANSWER, isAnswer, block]);
}
