/** A run of text. Marks and labels are further fields. */
export interface QuantumRun {
  text: string;
  type?: string;
  children?: undefined;
  [mark: string]: unknown;
}

/** A block, or an element in the middle of a text, such as a link. */
export interface QuantumElement {
  /** Without one a block is a paragraph. */
  type?: string;
  text?: undefined;
  children: QuantumNode[];
  [property: string]: unknown;
}

export type QuantumNode = QuantumElement | QuantumRun;

/** Elements that stand inside a line. All others begin a new one. */
export const inlineTypes = new Set(["link", "ner", "MENTION", "TAG"]);

/** A document of the rich editor: its blocks in order. */
export type QuantumDocument = QuantumElement[];

const block = (type: string, text = "", properties = {}): QuantumElement => ({
  type,
  ...properties,
  children: [{ text }],
});
const title = block("title", "Document title");

export const emptyEditorValue: QuantumDocument = [block("paragraph")];
export const emptyTitleValue: QuantumDocument = [block("title", "No Title")];
export const initialEditorValue: QuantumDocument = [title, block("paragraph", "", { isParsed: false })];
export const initialEditorValueForAnswerer: QuantumDocument = [title, block("paragraph")];
export const initialEditorValueForQuestions: QuantumDocument = [block("paragraph")];

export const generateInitialEditorValueWithTitle = (text: string): QuantumDocument => [
  block("title", text),
  block("paragraph"),
];
export const generateEditorValueFromSentence = (text: string): QuantumDocument => [
  block("title", "Imported Document"),
  block("paragraph", text),
];

/** A named-entity label: what it is called and how it looks in a text and in the row of labels. */
export interface NERStyle {
  label: string;
  backgroundColor: string;
  /** Shown before `icon` where both exist. */
  emoji?: string | null;
  icon?: string | null;
  description?: string | null;
}

export interface IntentStyle {
  id: string;
  label: string;
}

/** The labels of an editor that nobody gave any. */
export const initialState: { NERStyles: NERStyle[] } = {
  NERStyles: [
    { backgroundColor: "#ffff00", icon: "\u{1F3DB}\uFE0F", label: "PLACE" },
    { backgroundColor: "#ff0000", icon: "\u{1F64B}", label: "PERSON" },
    { backgroundColor: "#00ff00", icon: "\u{1F46A}", label: "ORG" },
    { backgroundColor: "#0000ff", icon: "\u{1F393}", label: "TITLE" },
    { backgroundColor: "#808080", icon: "\u{1F4C5}", label: "TIME" },
  ],
};
