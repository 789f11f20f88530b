import * as Y from "yjs";
import { keyOf, type MoveLog, type MoveNote, type Span } from "./moveLog";
import { elementOf, isEqual, type Piece, type Properties, piecesBetween, propertiesOf } from "./sharedText";

/** An element and an index in it. */
export type Place = [element: Y.XmlText, index: number];

export type Mover = ReturnType<typeof createMover>;

/** Moves and restores parts of the shared text, and leaves notes with which they can be found again. */
export function createMover(doc: Y.Doc, log: MoveLog) {
  /** Inserts text or an element and returns the id of its first character. */
  function insert(element: Y.XmlText, index: number, content: string | object, marks: Properties = {}): Y.ID {
    let clock = Y.getState(doc.store, log.me);
    if (typeof content === "string") element.insert(index, content, marks);
    else element.insertEmbed(index, content);
    // The marks of a text are written before its first character.
    while (!(Y.getItem(doc.store, Y.createID(log.me, clock)) as Y.Item).countable) clock++;
    return Y.createID(log.me, clock);
  }

  function insertElement(parent: Y.XmlText, index: number, properties: Properties) {
    const element = new Y.XmlText();
    const id = insert(parent, index, element);
    for (const [name, value] of Object.entries(properties)) element.setAttribute(name, value as string);
    return { element, id };
  }

  /** Writes copies of pieces and adds them to a note. `ends` is false when the originals were deleted before. */
  function write(pieces: Piece[], [element, start]: Place, note: MoveNote, ends: boolean) {
    let index = start;
    for (let next = 0; next < pieces.length; ) {
      const first = pieces[next] as Piece;
      if (first.parts) {
        const copy = insertElement(element, index, first.properties);
        note.spans.push([first.id.client, first.id.clock, 1, copy.id.client, copy.id.clock]);
        if (ends) {
          note.closed.push(keyOf(first.id));
          log.witness(note, log.elementAt(first.id));
        }
        write(first.parts, [copy.element, 0], note, ends);
        index += 1;
        next += 1;
        continue;
      }
      if (first.foreign) {
        next += 1;
        // Some things cannot be copied.
        if (typeof first.copy !== "object" || !first.copy) continue;
        const { client, clock } = insert(element, index, first.copy);
        note.spans.push([first.id.client, first.id.clock, 1, client, clock]);
        index += 1;
        continue;
      }
      const run: Piece[] = [];
      for (let piece = pieces[next]; piece?.text && isEqual(piece.properties, first.properties); ) {
        run.push(piece);
        piece = pieces[++next];
      }
      const text = run.map((piece) => piece.text).join("");
      let { clock } = insert(element, index, text, first.properties);
      for (const { id, text } of run) {
        note.spans.push([id.client, id.clock, text.length, log.me, clock]);
        clock += text.length;
      }
      index += text.length;
    }
  }

  /** Where a character stands, or stood. */
  function placeOf(id: Y.ID, after: boolean): Place {
    const item = Y.getItem(doc.store, id) as Y.Item;
    let index = item.deleted ? 0 : id.clock - item.id.clock + (after ? 1 : 0);
    for (let left = item.left; left; left = left.left) if (!left.deleted && left.countable) index += left.length;
    return [item.parent as Y.XmlText, index];
  }

  /** The element itself, its copy, or a new one in its old place. */
  function homeOf(element: Y.XmlText, wasAlive: (item: Y.Item) => boolean, note: MoveNote): Y.XmlText {
    const item = element._item;
    if (!item?.deleted) return element;
    const copy = log.livingCopy(item.id);
    if (copy) return log.elementAt(copy);
    const parent = homeOf(item.parent as Y.XmlText, wasAlive, note);
    const index = parent === item.parent ? placeOf(item.id, false)[1] : parent.length;
    const fresh = insertElement(parent, index, propertiesOf(element, wasAlive));
    const span: Span = [item.id.client, item.id.clock, 1, fresh.id.client, fresh.id.clock];
    note.spans.push(span);
    // Other text of the same note may belong in the new element.
    log.learn(span, null);
    return fresh.element;
  }

  return {
    insert,
    insertElement,
    write,
    placeOf,
    homeOf,

    /** Moves a part of an element's content. The target's index is counted without that part. */
    move(source: Y.XmlText, start: number, length: number, target: Place) {
      const note = log.newNote();
      const pieces = piecesBetween(source, start, start + length);
      if (source._item) note.cut = keyOf(source._item.id);
      log.witness(note, source);
      if (length) source.delete(start, length);
      write(pieces, target, note, true);
      log.publish(note);
    },

    /** Brings deleted content back and tells where it is now. */
    revive(pieces: Piece[], target: Place): Span[] {
      const note = log.newNote();
      // The "+" sorts this note first: of several copies the first one stays, and others may just have been deleted.
      note.id = `+${note.id}`;
      write(pieces, target, note, false);
      log.publish(note);
      return note.spans;
    },

    removeElement(parent: Y.XmlText, index: number, element: Y.XmlText) {
      const note = log.newNote();
      log.close(note, element);
      parent.delete(index, 1);
      log.publish(note);
    },

    /** The element itself or, if it has ended, the one that now takes its content. */
    findHome(element: Y.XmlText): Y.XmlText {
      const note = log.newNote();
      const home = homeOf(element, () => false, note);
      if (note.spans.length) log.publish(note);
      return home;
    },

    /** Removes an empty element, and those around it that are empty then. */
    removeEmpty(id: Y.ID) {
      let item: Y.Item | null = Y.getItem(doc.store, id) as Y.Item;
      while (item && elementOf(item).length === 0) {
        const [parent, index] = placeOf(item.id, false);
        this.removeElement(parent, index, elementOf(item));
        item = parent._item;
      }
    },
  };
}
