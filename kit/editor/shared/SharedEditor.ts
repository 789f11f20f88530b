import type { Range } from "slate";
import type { Awareness } from "y-protocols/awareness";
import type * as Y from "yjs";
import type { QuantumEditor } from "../QuantumEditor";

/** A selection that stays where it is while others edit. It can be sent to them. */
export interface StoredRange {
  anchor: Y.RelativePosition;
  focus: Y.RelativePosition;
}

/** An editor whose blocks are those of a shared document. `undo` and `redo` concern this user's own edits alone. */
export interface SharedEditor extends QuantumEditor {
  /** The root that holds the blocks. */
  sharedRoot: Y.XmlText;
  /** Writes the newest changes into the shared document. Runs by itself after every change. */
  flush(): void;
  /** Grows with every edit of this user, not with those of others or those that blocks make by themselves. */
  ownEditCount: number;
  /** Tells of every change of the blocks or the selection. Returns the function that stops this. */
  followChanges(onChange: () => void): () => void;
  toStored(range: Range | null): StoredRange | null;
  /** Null where the place is gone. */
  fromStored(stored: StoredRange | null): Range | null;
}

export const isSharedEditor = (editor: object): editor is SharedEditor => "sharedRoot" in editor;

/** The document whose blocks an editor holds; undefined for one that nobody shares. */
export const documentIdOf = (editor: object | undefined) =>
  editor && isSharedEditor(editor) ? editor.sharedRoot.doc?.guid : undefined;

/** What every participant tells the others. */
export interface Presence {
  name: string;
  color: string;
  /** The same colour, half transparent. */
  alphaColor: string;
}

/** Where another participant is. */
export interface RemoteCursor extends Range {
  data: Presence;
  isForward: boolean;
}

export interface ConnectionState {
  /** "connected" once both sides hold the same document. */
  status: "connecting" | "connected" | "disconnected";
  /** Since the connection was lost. */
  failedAttempts: number;
}

/** The connection to the others. It stays the same object while a document is open, also after a lost network. */
export interface SharedConnection {
  awareness: Awareness;
  state(): ConnectionState;
  subscribe(onChange: () => void): () => void;
}
