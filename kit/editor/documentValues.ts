/** A run of text, or an element in the middle of one, such as a link. Marks and labels are further fields. */
export interface QuantumRun {
  text?: string;
  type?: string;
  children?: QuantumRun[];
  [mark: string]: unknown;
}

export interface QuantumBlock {
  type?: string;
  children: QuantumRun[];
  [attribute: string]: unknown;
}

/** A document of the rich editor. */
export type QuantumDocument = QuantumBlock[];

const block = (type: string, text = "", attributes = {}): QuantumBlock => ({
  type,
  ...attributes,
  children: [{ text }],
});
const title = block("title", "Document title");

export const emptyEditorValue: QuantumDocument = [block("paragraph")];
export const initialEditorValue: QuantumDocument = [title, block("paragraph", "", { isParsed: false })];
export const initialEditorValueForAnswerer: QuantumDocument = [title, block("paragraph")];
