import { HiddenText } from "@kit/text/HiddenText";
import { useTranslate } from "@kit/text/translation";
import css from "./MentionPopup.module.css";
import type { MentionEntry } from "./useMentionChoice";

interface MentionPopupProps {
  kind?: "prompt" | "tool";
  entries: MentionEntry[];
  onChoose: (entry: MentionEntry) => void;
  /** Called when the user returns to the text without choosing. */
  onLeave: () => void;
}

/** The list of what can replace the mention. Enter in the text chooses the first entry. */
export function MentionPopup({ kind, entries, onChoose, onLeave }: MentionPopupProps) {
  const translate = useTranslate();
  const label = translate(kind === "tool" ? "Tools" : "Prompts");
  const [first] = entries;
  return (
    <>
      {/* Announces the list, because the focus stays in the text. */}
      <HiddenText role="status" preventTranslation>
        {first &&
          `${label} (${entries.length}): ${first.name}. ${translate("Enter takes it, Tab leads to the whole list.")}`}
      </HiddenText>
      {first && (
        <ul
          className={css.popup}
          data-kind={kind}
          aria-label={label}
          onKeyDown={(event) => event.key === "Escape" && onLeave()}
        >
          {entries.map((entry) => (
            <li key={`${entry.id} ${entry.name}`}>
              <button
                type="button"
                className={css.entry}
                // Keeps the focus and the caret in the text.
                onMouseDown={(event) => event.preventDefault()}
                onClick={() => onChoose(entry)}
              >
                <span className={css.name}>{entry.name}</span>
                {entry.description && <span className={css.description}>{entry.description}</span>}
              </button>
            </li>
          ))}
        </ul>
      )}
    </>
  );
}
