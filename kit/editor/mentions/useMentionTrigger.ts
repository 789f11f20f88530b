/*
 * Finds a key and a search word before the caret, offers the names that match, and replaces the
 * typed text with a mention element. `follow` stores the trigger, each render derives the
 * candidates from it, and `takeKey` or `insert` acts on them. The caller has to run `follow` after
 * changes and pass key presses to `takeKey`.
 */
import { type KeyboardEvent, useState } from "react";
import { Editor, Range, Transforms } from "slate";
import { QuantumConfig } from "../library/QuantumConfig";

type TargetType = (typeof QuantumConfig.META_TARGETS)[number]["id"];

export interface MentionTrigger {
  type: TargetType;
  search: string;
  /** From the "@" or "#" to the caret. */
  range: Range;
}

const shownCandidates = 10;

/** Offers names behind "@" and tags behind "#", and puts the chosen one into the text. */
export function useMentionTrigger(editor: Editor, isEnabled: boolean, names: Record<TargetType, readonly string[]>) {
  const [trigger, setTrigger] = useState<MentionTrigger>();
  const [current, setCurrent] = useState(0);
  const search = trigger?.search.toLowerCase() ?? "";
  // The names keep the order in which they are given; nothing is sorted before the cut.
  const candidates = trigger
    ? names[trigger.type].filter((name) => name.toLowerCase().startsWith(search)).slice(0, shownCandidates)
    : [];

  function close() {
    setTrigger(undefined);
    setCurrent(0);
  }

  /** Looks at the text around the caret after each change. */
  function follow() {
    if (!isEnabled || !editor.selection || Range.isExpanded(editor.selection)) return trigger && close();
    try {
      const found = triggerAt(editor, editor.selection);
      if (!found) return;
      setTrigger(found);
      setCurrent(0);
    } catch {
      console.warn("The selection appears inconsistent with the editor state");
    }
  }

  function insert(candidate = candidates[current]) {
    if (!trigger || !candidate) return;
    Transforms.select(editor, trigger.range);
    Transforms.insertNodes(editor, { type: trigger.type, character: candidate, children: [{ text: "" }] });
    // The insertion leaves the caret inside the new element; one step takes it out.
    Transforms.move(editor);
    close();
  }

  const steps: Record<string, () => void> = {
    // Both arrows wrap around: with three candidates, down from 2 gives 0, and up from 0 gives (0
    // + 3 - 1) % 3 = 2.
    ArrowDown: () => setCurrent((current + 1) % candidates.length),
    ArrowUp: () => setCurrent((current + candidates.length - 1) % candidates.length),
    Enter: () => insert(),
    Tab: () => insert(),
    Escape: close,
  };
  /** Takes the keys with which a candidate is chosen, as long as there is one. */
  function takeKey(event: KeyboardEvent) {
    // Without candidates the keys keep their usual effect, and the arrow steps never divide by
    // zero.
    const step = candidates.length > 0 && Object.hasOwn(steps, event.key) && steps[event.key];
    if (!step) return;
    event.preventDefault();
    step();
  }
  return { trigger, candidates, current, follow, takeKey, insert };
}

function triggerAt(editor: Editor, { anchor: caret }: Range): MentionTrigger | undefined {
  const wordStart = Editor.before(editor, caret, { unit: "word" });
  const start = wordStart && Editor.before(editor, wordStart);
  const textBetween = (from: typeof caret, to: typeof caret) => Editor.string(editor, { anchor: from, focus: to });
  const [, key, search] = (start && textBetween(start, caret).match(/^([@#])(\w+)$/)) ?? [];
  const target = QuantumConfig.META_TARGETS.find((one) => one.key === key);
  const next = Editor.after(editor, caret);
  const isAtWordEnd = !next || /^(\s|$)/.test(textBetween(caret, next));
  if (!start || !search || !target || !isAtWordEnd) return undefined;
  return { type: target.id, search, range: { anchor: start, focus: caret } };
}
