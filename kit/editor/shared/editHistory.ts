import * as Y from "yjs";
import type { Mover, Place } from "./movedText";
import type { MoveLog } from "./moveLog";
import { idAfter, idBefore, isEqual, itemOf, lengthOf, type Piece, type Properties, piecesBetween } from "./sharedText";

/** What is typed without a longer pause is undone together. */
const pauseMs = 1000;
const keptBatches = 200;
const undoing = { undoing: true };

/** A place that is found again after others have edited around it. */
interface StoredPlace {
  element: Y.XmlText;
  left: Y.ID | null;
}

/** What one undo takes back. `Selection` is where the user was before and after. */
interface Batch<Selection> {
  steps: (() => void)[];
  /** Names the place at which the edit stopped. */
  end: string;
  timeMs: number;
  before: Selection;
  after: Selection;
}

/** Names of the places where an edit starts and stops. An edit that continues another starts where that one stops. */
export interface Stroke {
  start: string;
  end: string;
}

export type EditHistory<Selection> = ReturnType<typeof createEditHistory<Selection>>;

/**
 * Edits of the shared text that can be undone. Each records a step that takes it back. A step knows the characters by
 * their ids. So it finds the text wherever others have moved it, and changes nothing that others wrote. Steps use the
 * same edits, so that undoing records the steps for redo.
 */
export function createEditHistory<Selection>(doc: Y.Doc, log: MoveLog, mover: Mover) {
  const done: Batch<Selection>[] = [];
  const undone: Batch<Selection>[] = [];
  let steps: (() => void)[] = [];

  const store = (element: Y.XmlText, index: number): StoredPlace => ({ element, left: idBefore(element, index) });

  function find({ element, left }: StoredPlace): Place {
    const copy = left && log.livingCopy(left);
    if (copy) return mover.placeOf(copy, true);
    if (left && !element._item?.deleted) return mover.placeOf(left, true);
    return [mover.findHome(element), 0];
  }

  /** Where some characters are now: they may be in several stretches. */
  function* stretchesOf(id: Y.ID, length: number) {
    const copyAt = (index: number) => log.livingCopy(idAfter(id, index));
    for (let index = 0; index < length; ) {
      const first = copyAt(index++);
      if (!first) continue;
      const item = Y.getItem(doc.store, first) as Y.Item;
      const end = item.id.clock + item.length;
      let size = 1;
      for (let next = copyAt(index); index < length && next; next = copyAt(index)) {
        if (next.client !== first.client || next.clock !== first.clock + size || next.clock >= end) break;
        size++;
        index++;
      }
      const [element, start] = mover.placeOf(first, false);
      yield { element, start, size };
    }
  }

  /** Whether an element lies inside a stretch of another's content. */
  function isWithin(inner: Y.XmlText, outer: Y.XmlText, start: number, end: number) {
    let item = inner._item;
    while (item && item.parent !== outer) item = (item.parent as Y.XmlText)._item;
    const index = item ? mover.placeOf(item.id, false)[1] : -1;
    return start <= index && index < end;
  }

  /** Takes back an inserted element, unless others have written in it. One that came from a split is joined again. */
  function dropElement(id: Y.ID, splitFrom: Y.ID | null) {
    const copy = log.livingCopy(id);
    if (!copy) return;
    const element = log.elementAt(copy);
    const [parent, index] = mover.placeOf(copy, false);
    const left = splitFrom && log.livingCopy(splitFrom);
    if (element.length && left && Y.compareIDs(left, idBefore(parent, index))) {
      const target = log.elementAt(left);
      edits.move(element, 0, element.length, [target, target.length]);
    }
    if (!element.length) edits.removeElement(parent, index, element);
  }

  function takeBack(id: Y.ID, length: number, isElement: boolean) {
    if (isElement) return dropElement(id, null);
    for (const { element, start, size } of stretchesOf(id, length)) edits.removeText(element, start, size);
  }

  function revive(pieces: Piece[], place: StoredPlace) {
    for (const [, , length, client, clock] of mover.revive(pieces, find(place))) {
      const id = Y.createID(client, clock);
      const isElement = (Y.getItem(doc.store, id) as Y.Item).content instanceof Y.ContentType;
      steps.push(() => takeBack(id, length, isElement));
    }
  }

  const edits = {
    insertText(element: Y.XmlText, index: number, text: string, marks: Properties) {
      const id = mover.insert(element, index, text, marks);
      steps.push(() => takeBack(id, text.length, false));
    },

    removeText(element: Y.XmlText, index: number, length: number) {
      const pieces = piecesBetween(element, index, index + length);
      element.delete(index, length);
      const place = store(element, index);
      steps.push(() => revive(pieces, place));
    },

    insertElement(parent: Y.XmlText, index: number, properties: Properties, splitFrom?: Y.XmlText) {
      const { element, id } = mover.insertElement(parent, index, properties);
      steps.push(() => dropElement(id, splitFrom?._item?.id ?? null));
      return element;
    },

    removeElement(parent: Y.XmlText, index: number, element: Y.XmlText) {
      const pieces = piecesBetween(parent, index, index + 1);
      mover.removeElement(parent, index, element);
      const place = store(parent, index);
      steps.push(() => revive(pieces, place));
    },

    move(source: Y.XmlText, start: number, length: number, target: Place) {
      const pieces = piecesBetween(source, start, start + length);
      const left = idBefore(source, start);
      mover.move(source, start, length, target);
      const place = source === target[0] && target[1] < start ? { element: source, left } : store(source, start);
      steps.push(() => moveBack(pieces, place));
    },

    setProperties(element: Y.XmlText, properties: Properties) {
      const names = Object.keys(properties);
      const before = Object.fromEntries(names.map((name) => [name, element.getAttribute(name) ?? null]));
      for (const [name, value] of Object.entries(properties)) {
        if (value === null || value === undefined) element.removeAttribute(name);
        else element.setAttribute(name, value as string);
      }
      const { id } = itemOf(element);
      steps.push(() => {
        const copy = log.livingCopy(id);
        if (!copy) return;
        const now = log.elementAt(copy);
        const own = names.filter((name) => isEqual(now.getAttribute(name) ?? null, properties[name] ?? null));
        if (own.length) edits.setProperties(now, Object.fromEntries(own.map((name) => [name, before[name]])));
      });
    },

    formatText(element: Y.XmlText, index: number, length: number, marks: Properties) {
      const pieces = piecesBetween(element, index, index + length).filter((piece) => !piece.element);
      element.format(index, length, marks);
      steps.push(() => {
        for (const piece of pieces) {
          for (const { element, start, size } of stretchesOf(piece.id, piece.text.length)) {
            const now = piecesBetween(element, start, start + 1)[0]?.properties ?? {};
            const own = Object.keys(marks).filter((name) => isEqual(now[name] ?? null, marks[name] ?? null));
            const before = Object.fromEntries(own.map((name) => [name, piece.properties[name] ?? null]));
            if (own.length) edits.formatText(element, start, size, before);
          }
        }
      });
    },
  };

  function moveBack(pieces: Piece[], place: StoredPlace) {
    const stretches = new Map<Y.XmlText, { start: number; end: number }>();
    for (const piece of pieces) {
      for (const { element, start, size } of stretchesOf(piece.id, lengthOf(piece))) {
        const known = stretches.get(element) ?? { start, end: start };
        stretches.set(element, { start: Math.min(known.start, start), end: Math.max(known.end, start + size) });
      }
    }
    for (const [element, { start, end }] of stretches) {
      const [target, index] = find(place);
      if (isWithin(target, element, start, end)) continue;
      const length = end - start;
      const isBehind = target === element && index > start;
      edits.move(element, start, length, [target, isBehind ? Math.max(start, index - length) : index]);
    }
  }

  function run(from: Batch<Selection>[], to: Batch<Selection>[]) {
    const batch = from.pop();
    if (!batch) return null;
    doc.transact(() => {
      steps = [];
      for (const step of batch.steps.reverse()) step();
      to.push({ ...batch, end: "", steps });
      steps = [];
    }, undoing);
    return batch;
  }

  return {
    ...edits,

    /** Ends a batch of edits. If it starts where the last one stopped, without a pause, both are undone together. */
    closeBatch({ start, end }: Stroke, before: Selection, after: Selection, isRecorded: boolean) {
      const last = done.at(-1);
      const timeMs = Date.now();
      if (isRecorded && steps.length) {
        undone.length = 0;
        if (last && start && last.end === start && timeMs - last.timeMs < pauseMs) {
          last.steps.push(...steps);
          Object.assign(last, { end, timeMs, after });
        } else {
          done.push({ steps, end, timeMs, before, after });
        }
        if (done.length > keptBatches) done.shift();
      }
      steps = [];
    },

    /** Each returns the selection to restore. */
    undo: (): Selection | null => run(done, undone)?.before ?? null,
    redo: (): Selection | null => run(undone, done)?.after ?? null,
  };
}
