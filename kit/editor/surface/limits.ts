import type { ClipboardEvent, KeyboardEvent } from "react";
import { type Editor, Range } from "slate";
import type { EditorError } from "../AppQuantumEditorProps";
import { hasOwnBlocks } from "../behaviour/withCopiedBlocks";
import { charactesCount, wordsCount } from "../library/counts";

export interface Limits {
  characters: number;
  maxCharacters: number;
  words: number;
  maxWords: number;
}

const LIMIT_EXEMPT_KEYS = new Set(
  [
    "Alt Control Shift Meta Escape Tab Backspace Delete",
    "ArrowDown ArrowUp ArrowLeft ArrowRight Home End PageUp PageDown",
  ].flatMap((keys) => keys.split(" ")),
);

const hasLimits = ({ maxCharacters, maxWords }: Limits) => maxCharacters !== 0 || maxWords !== 0;

/** Why a key cannot write any more; nothing while it can. */
export function limitReachedBy(event: KeyboardEvent, editor: Editor, limits: Limits): string | undefined {
  const isWriting = !event.metaKey && !LIMIT_EXEMPT_KEYS.has(event.key);
  if (!isWriting || !hasLimits(limits) || !editor.selection || Range.isExpanded(editor.selection)) return undefined;
  if (limits.characters >= limits.maxCharacters) return "Reached the maximum number of characters allowed";
  if (limits.words >= limits.maxWords) return "Reached the maximum number of words allowed";
  return undefined;
}

/** Refuses pasted content that is no text or too long. */
export function checkPaste(event: ClipboardEvent, limits: Limits, onError: (error: EditorError) => void) {
  try {
    const text = event.clipboardData.getData("text/plain");
    const isTooLong =
      hasLimits(limits) &&
      (charactesCount(text) > limits.maxCharacters - limits.characters ||
        (wordsCount(text) ?? 0) > limits.maxWords - limits.words);
    // A picture or a training example may be all that was copied.
    const hasContent = text.trim() !== "" || hasOwnBlocks(event.clipboardData);
    if (hasContent && !isTooLong) return;
    event.preventDefault();
    event.stopPropagation();
    const message = hasContent
      ? "Cannot paste content as it exceeds the maximum words and/or characters"
      : "Cannot paste empty content or an image from clipboard";
    onError({ message, type: "error" });
  } catch (error) {
    onError({ message: `A generic error occured while pasting content - ${error}`, type: "error" });
  }
}
