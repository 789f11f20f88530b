import { classNames } from "@kit/foundation/classNames";
import css from "./MentionList.module.css";
import type { MentionSuggestion } from "./useMentions";

interface MentionListProps {
  matches: readonly MentionSuggestion[];
  highlighted: number;
  maxHeight: number;
  onChoose: (mention: MentionSuggestion) => void;
}

const scrolls = (element: Element) => /auto|scroll/.test(getComputedStyle(element).overflowY);

/** Near the foot of its window the list opens upwards, as far as there is more room. */
function placeList(list: HTMLElement | null) {
  const field = list?.parentElement;
  if (!list || !field) return;
  let frame = field.parentElement;
  while (frame && !scrolls(frame)) frame = frame.parentElement;
  const shown = frame?.getBoundingClientRect() ?? new DOMRect(0, 0, innerWidth, innerHeight);
  const { top, bottom } = field.getBoundingClientRect();
  const [above, below] = [top - shown.top, Math.min(shown.bottom, innerHeight) - bottom];
  const isAbove = list.scrollHeight > below && above > below;
  list.toggleAttribute("data-above", isAbove);
  list.style.setProperty("--room", `${isAbove ? above : Math.max(below, smallestHeight)}px`);
}

/** Two entries, for which one scrolls in any case. */
const smallestHeight = 100;

const bringIntoSight = (entry: HTMLElement | null) => entry?.scrollIntoView?.({ block: "nearest" });

/** The suggestions below a field whose text asks for one. */
export function MentionList({ matches, highlighted, maxHeight, onChoose }: MentionListProps) {
  return (
    <ul
      ref={placeList}
      className={css.list}
      style={{ maxHeight: `min(${maxHeight}px, var(--room))` }}
      aria-label="Mention suggestions"
    >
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
