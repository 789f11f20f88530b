/*
 * Renders a row of small chips, one for each intent, inside a span that is not editable, so the
 * caret stays out of the labels.
 */
import { AppTextChip } from "@kit/fields/text/AppTextChip";
import css from "./AppQuantumIntentLeaf.module.css";

interface AppQuantumIntentLeafProps {
  intents: readonly Record<string, unknown>[];
  /** The field that names an intent. */
  labelProperty?: string;
}

/** What the writer of a passage wants. */
export const AppQuantumIntentLeaf = ({ intents, labelProperty = "name" }: AppQuantumIntentLeafProps) => (
  <span className={css.intents} contentEditable={false}>
    {intents.map((intent) => {
      // A missing or null field gives an empty label instead of the word "undefined". The label is
      // also the React key, so labels should differ within one list.
      const label = String(intent[labelProperty] ?? "");
      return (
        <AppTextChip
          key={label}
          label={label}
          preventTranslation
          styleContainer={{ margin: 0, padding: "2px 8px", maxWidth: "100%" }}
          styleLabel={{
            overflow: "hidden",
            fontSize: 10,
            lineHeight: "15px",
            textOverflow: "ellipsis",
            whiteSpace: "nowrap",
          }}
        />
      );
    })}
  </span>
);
