/*
 * Shows a passage with chips for its intents and a picker to change them. The intents are read
 * from the element on every render and handed to both the chips and the picker; a choice is
 * written back to the element through block.write, so no copy is held here. Effects look after
 * outdated findings: useParsedText withdraws isParsed when the text changes, and
 * useOutdatedIntents drops the intents of an emptied passage in parse mode.
 */
import { type CSSProperties, useEffect } from "react";
import { Node } from "slate";
import type { RenderElementProps } from "slate-react";
import type { Intent } from "../../extraction/positions";
import { QuantumConfig } from "../../library/QuantumConfig";
import { useQuantumEditor } from "../../QuantumEditorContext";
import { useBlock } from "../useBlock";
import { AppQuantumIntentLeaf } from "./AppQuantumIntentLeaf";
import css from "./AppQuantumTrainingBlock.module.css";
import { AppTrainingRightIcon } from "./AppTrainingRightIcon";
import { useParsedText } from "./useParsedText";

interface AppQuantumTrainingBlockProps extends RenderElementProps {
  style?: CSSProperties;
  readOnly?: boolean;
  /** Shows what the parser has found; intents cannot be chosen. */
  parseMode?: boolean;
}

/** A passage with the intents of its writer. */
export function AppQuantumTrainingBlock(props: AppQuantumTrainingBlockProps) {
  const { attributes, children, element, style, readOnly, parseMode } = props;
  const { IntentStyles } = useQuantumEditor();
  const block = useBlock(element);
  useParsedText(element);
  useOutdatedIntents(props);

  // Intents with a missing or blank name are left out of the chips. The picker builds its new list
  // from this filtered one, so the next choice also drops them from the document.
  const intents = ((element[QuantumConfig.INTENT_PROPERTY] ?? []) as Intent[]).filter(({ name }) => name?.trim());
  return (
    <div className={css.passage}>
      <div className={css.line}>
        {element.type === "list-item" && <span className={css.marker} contentEditable={false} />}
        <div {...attributes} className={css.text} style={style}>
          {children}
        </div>
      </div>
      <AppQuantumIntentLeaf intents={intents as Record<string, unknown>[]} />
      <span className={css.picker} contentEditable={false}>
        <AppTrainingRightIcon
          intentProp={intents}
          IntentStyles={IntentStyles}
          isEnabled={!readOnly && !parseMode}
          handleDataUpdateDynamic={(property, value) => block.write({ [property]: value })}
        />
      </span>
    </div>
  );
}

function useOutdatedIntents({ element, parseMode }: AppQuantumTrainingBlockProps) {
  const block = useBlock(element);
  // In parse mode the intents are findings about the text and go with it; outside it they were
  // chosen by hand and survive an emptied passage.
  const isOutdated = Boolean(parseMode && element[QuantumConfig.INTENT_PROPERTY] && !Node.string(element).trim());
  useEffect(() => {
    // Once the property is null isOutdated turns false, so the effect does not repeat itself.
    if (isOutdated) block.note({ [QuantumConfig.INTENT_PROPERTY]: null });
  }, [isOutdated, block]);
}
