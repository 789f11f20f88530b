import { AppSwitch } from "@kit/fields/AppSwitch";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { useEffect, useState } from "react";
import { type RenderElementProps, useReadOnly } from "slate-react";
import { QuantumConfig } from "../../library/QuantumConfig";
import { useBlock } from "../useBlock";
import { DeleteSnippetIcon } from "./DeleteSnippetIcon";
import { SnippetField } from "./SnippetField";
import { headSwitch, SnippetForm } from "./SnippetForm";
import css from "./snippets.module.css";
import { useField } from "./useField";
import { useShowContext } from "./useShowContext";

/** A question about the passage around it, with the answer that the agents are to learn. */
export function EditableVoid({ attributes, children, element }: RenderElementProps) {
  const block = useBlock(element);
  const isReadOnly = useReadOnly();
  const context = useField(element, QuantumConfig.CONTEXT_PROPERTY);
  const question = useField(element, QuantumConfig.QUESTION_TRAINED_PROPERTY);
  const answer = useField(element, QuantumConfig.ANSWER_TRAINED_PROPERTY);
  const showContext = useShowContext(block);
  const [isForced, setIsForced] = useState(context.value !== "");
  const isAnswerFixed = useLater(isForced, QuantumConfig.CONTEXT_TIMER);

  function force(isOn: boolean) {
    setIsForced(isOn);
    block.write(isOn ? { [QuantumConfig.ANSWER_IN_CONTEXT_PROPERTY]: true } : { [QuantumConfig.CONTEXT_PROPERTY]: "" });
  }
  return (
    <SnippetForm
      attributes={attributes}
      label="Question"
      className={css.question}
      colour="var(--lightGrey)"
      anchor={children}
    >
      <header className={css.head}>
        <AppText fontWeight="bold">Question</AppText>
        <AppText
          isClickable={!isForced}
          color={isForced ? "var(--darkGrey)" : "var(--link)"}
          rightIcon={Assets.icons.info}
          iconSize={14}
          onPress={showContext}
        >
          ( Show context )
        </AppText>
        <AppSwitch {...headSwitch} label="Force context" isTicked={isForced} onChange={force} disabled={isReadOnly} />
        <span className={css.end}>
          <AppSwitch
            {...headSwitch}
            label="Answer in context"
            isTicked={element[QuantumConfig.ANSWER_IN_CONTEXT_PROPERTY] !== false}
            onChange={(isTicked) => block.write({ [QuantumConfig.ANSWER_IN_CONTEXT_PROPERTY]: isTicked })}
            disabled={isAnswerFixed || isReadOnly}
          />
          <DeleteSnippetIcon block={block} />
        </span>
      </header>
      {isForced && <SnippetField {...context} label="Context override" showTextInputLabel />}
      <SnippetField
        {...question}
        label="Question"
        // The question needs its label when the context stands between it and the form's heading.
        showTextInputLabel={isForced}
        placeholder="Enter question to train your model"
        isSingleLine
      />
      <AppText fontWeight="bold" className={css.label}>
        Answer
      </AppText>
      <SnippetField {...answer} label="Answer" placeholder="Enter the expected answer" />
      {element.IS_VALID === false && (
        <AppText fontWeight="bold" color="var(--problem)" className={css.label} role="alert">
          Invalid snippet: the answer is longer than the context length. Please shorten the answer or increase the
          context length.
        </AppText>
      )}
    </SnippetForm>
  );
}

/** Gives a new value only when it has not changed for a moment. */
function useLater<Value>(value: Value, delayMs: number): Value {
  const [later, setLater] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setLater(value), delayMs);
    return () => clearTimeout(timer);
  }, [value, delayMs]);
  return later;
}
