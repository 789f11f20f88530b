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

/** Opens the list upwards when there is more room above the field than below. */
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

/** The height of two entries. The list is never smaller, even if it must be scrolled into view. */
const smallestHeight = 100;

const bringIntoSight = (entry: HTMLElement | null) => entry?.scrollIntoView?.({ block: "nearest" });

/** The list of suggestions for the text before the caret. */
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
