import * as Y from "yjs";
import { writtenFields } from "./readableFields";
import { joinChanges } from "./textChange";

const fieldNames = new Set(writtenFields.split(" "));
/** More keys than anybody presses before others have seen the first. */
const keptEdits = 300;

/** An edit by this client. `clock` is that of the newest value with which it wrote this edit. */
interface Edit {
  clock: number;
  before: string;
  after: string;
}

/**
 * A field of a form is a single value in the shared document. When two people write in it at once, only one of their
 * values stays. The client that wrote the other one then adds its own edits to the value that stayed.
 */
export function keepFieldText(doc: Y.Doc) {
  const editsByField = new WeakMap<Y.XmlText, Record<string, Edit[]>>();

  function editsOf(element: Y.XmlText, name: string) {
    const fields = editsByField.get(element) ?? {};
    editsByField.set(element, fields);
    fields[name] ??= [];
    return fields[name];
  }

  /** The clock of the last value by this client that the author of a value knew, or -1. */
  function clockKnownIn({ origin }: Y.Item) {
    let id = origin;
    while (id && id.client !== doc.clientID) {
      const item = Y.getItem(doc.store, id);
      id = item instanceof Y.Item ? item.origin : null;
    }
    return id?.clock ?? -1;
  }

  function follow(element: Y.XmlText, name: string) {
    const value = element._map.get(name);
    if (!value || value.deleted || textOf(value) === undefined) return;
    const edits = editsOf(element, name);
    if (value.id.client === doc.clientID) {
      const { clock } = value.id;
      if (edits.at(-1)?.clock !== clock)
        edits.push({ clock, before: textOf(value.left) ?? "", after: textOf(value) ?? "" });
      if (edits.length > keptEdits) edits.shift();
      return;
    }
    const knownClock = edits.length ? clockKnownIn(value) : 0;
    const missing = edits.filter(({ clock }) => clock > knownClock);
    if (!missing.length) return;
    const clock = Y.getState(doc.store, doc.clientID);
    let text = textOf(value) ?? "";
    for (const edit of missing) {
      const before = text;
      text = joinChanges(edit.before, edit.after, before);
      Object.assign(edit, { clock, before, after: text });
    }
    doc.transact(() => element.setAttribute(name, text));
  }

  function onTransaction({ changed }: Y.Transaction) {
    for (const [element, names] of changed) {
      if (!(element instanceof Y.XmlText)) continue;
      for (const name of names) if (name !== null && fieldNames.has(name)) follow(element, name);
    }
  }
  doc.on("afterTransaction", onTransaction);
  return () => doc.off("afterTransaction", onTransaction);
}

/** Undefined for a value that is no text, or whose text Yjs no longer keeps. */
function textOf(value: Y.Item | null): string | undefined {
  const text = value?.content.getContent().at(-1);
  return typeof text === "string" ? text : undefined;
}
