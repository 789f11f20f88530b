import type { BaseEditor, Location, Path, Point, Range } from "slate";
import type { ReactEditor } from "slate-react";
import type { QuantumElement, QuantumRun } from "./documentValues";

/** A named entity as it is put on a text: its label, in a list of one. */
export interface NERData {
  coreNER: string[];
}

/** The editor object: the framework's editor with the document's rules, as `createQuantumEditor` makes it. */
export interface QuantumEditor extends BaseEditor, ReactEditor {
  /** Puts a label on a range. */
  attachNER(ner: NERData, at: Range, force?: boolean): void;
  /** Sets a property of the node at a path, or of the blocks of a range. */
  attachProperty(name: string, value: unknown, at: Path | Range): void;
  /**
   * Sets what the editor has found out by itself, such as whether a block is valid. The others get it too, but `undo`
   * leaves it alone. Writes nothing if the property has this value already, or if the document is only read.
   */
  noteResult(name: string, value: unknown, at: Path): void;
  /** Only where text is generated. */
  appendText?(insertion: { text: string; at: Point | Location }): void;
  /** Takes back this user's own last edit, and no other's. */
  undo(): void;
  redo(): void;
  /** For what blocks write by themselves, such as results of an analysis: `undo` leaves it alone. */
  withoutHistory(change: () => void): void;
}

declare module "slate" {
  interface CustomTypes {
    Editor: QuantumEditor;
    Element: QuantumElement;
    Text: QuantumRun;
  }
}
