import { classNames } from "@kit/foundation/classNames";
import css from "./MentionList.module.css";
import type { MentionSuggestion } from "./useMentions";

interface MentionListProps {
  matches: readonly MentionSuggestion[];
  highlighted: number;
  maxHeight: number;
  onChoose: (mention: MentionSuggestion) => void;
}

const bringIntoSight = (entry: HTMLElement | null) => entry?.scrollIntoView?.({ block: "nearest" });

/** The suggestions below a field whose text asks for one. */
export function MentionList({ matches, highlighted, maxHeight, onChoose }: MentionListProps) {
  return (
    <ul className={css.list} style={{ maxHeight }} aria-label="Mention suggestions">
      {matches.map((mention, index) => {
        const isHighlighted = index === highlighted;
        return (
          <li key={mention.id} ref={isHighlighted ? bringIntoSight : undefined}>
            <button
              type="button"
              tabIndex={-1}
              className={classNames(css.entry, isHighlighted && css.highlighted)}
              aria-label={`Suggest ${mention.label}`}
              aria-current={isHighlighted}
              // The field keeps the focus and with it the caret.
              onMouseDown={(event) => event.preventDefault()}
              onClick={() => onChoose(mention)}
            >
              <span className={css.name}>{mention.name || mention.label}</span>
              {mention.description && <span className={css.description}>{mention.description}</span>}
            </button>
          </li>
        );
      })}
    </ul>
  );
}
