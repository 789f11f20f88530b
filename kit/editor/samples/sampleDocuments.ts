/*
 * Builds documents in the editor's format from a few small helpers, nearly all of which go through
 * `block`. The fixed documents are made once, when the module loads, so the helpers have to stand
 * above them, and everyone who imports one gets the same objects. `longDocument` makes new blocks
 * on each call. Each document starts with a title block.
 */
import type { NERStyle, QuantumDocument, QuantumElement, QuantumNode } from "../documentValues";

/**
 * A string becomes a text without marks; a node is put in as it is.
 */
type Content = string | QuantumNode;

/**
 * An element needs at least one child, so a call without content gets an empty text:
 * `block("paragraph")` has the children `[{ text: "" }]`. Further properties, such as the `url` of
 * a link or `checked` of a task, are added by spreading the result into a new object.
 */
export const block = (type: string, ...content: Content[]): QuantumElement => ({
  type,
  children: (content.length ? content : [""]).map((part) => (typeof part === "string" ? { text: part } : part)),
});
export const paragraph = (...content: Content[]) => block("paragraph", ...content);
/**
 * Each mark becomes a property that is true, the form that `isMarkActive` looks for:
 * `marked("still there", "highlightYellow")` gives `{ highlightYellow: true, text: "still there"
 * }`.
 */
const marked = (text: string, ...marks: string[]): QuantumNode => ({
  ...Object.fromEntries(marks.map((mark) => [mark, true])),
  text,
});
/**
 * This is a text with a type, not an element: it has no children. The label is set like a mark, so
 * "4.5 per cent" carries `AMOUNT: true`.
 */
const entity = (text: string, label: string): QuantumNode => ({ ...marked(text, label), type: "__ner__" });
const table = (...rows: string[][]) =>
  block("table", ...rows.map((cells) => block("table-row", ...cells.map((cell) => block("table-cell", cell)))));

/** Everything that a document can hold. */
export const receivingGoods: QuantumDocument = [
  block("title", "Receiving chilled goods at the northern gates"),
  paragraph(
    "A delivery counts as ",
    marked("received", "bold"),
    " only when somebody at the gate has measured it and signed. The limits below are those of ",
    { ...block("link", "contract 2204-17"), url: "https://example.com/contracts/2204-17" },
    ".",
  ),
  block("heading-two", "Before the doors open"),
  block(
    "numbered-list",
    block("list-item", "Compare the seal with the number on the waybill."),
    block("list-item", "Read the recorder of the last twelve hours, not only the display."),
    block("list-item", "Measure the first, the middle and the last pallet between two cartons."),
  ),
  table(
    ["Goods", "At the gate", "In the cell"],
    ["Fresh fish on ice", "0.0 to 2.0 °C", "−1.0 °C"],
    ["Frozen bakery", "below −18.0 °C", "−21.5 °C"],
  ),
  { ...block("todo", "Replace the thermometer at gate 3, it shows 0.8 °C too much"), checked: true },
  { ...block("todo", "Agree with Halden Freight on who reads the recorder at night"), checked: false },
  block("heading-two", "When a limit is passed"),
  paragraph(
    "Leave the pallet on the lorry and ",
    marked("call the carrier", "italic", "underline"),
    " while the driver is ",
    marked("still there", "highlightYellow"),
    ".",
  ),
  block("block-quote", "Accepted under reserve: pallets 4 and 5 measured 7.1 °C at 06:42, limit 6.0 °C."),
  paragraph("يجب قياس درجة الحرارة قبل فتح الأبواب."),
];

/** Letters in which entities are marked. */
export const markedLetters: QuantumDocument = [
  block("title", "Letters from carriers, second quarter"),
  {
    ...paragraph(
      "From ",
      entity("1 September", "DATE"),
      " we have to raise the rate by ",
      entity("4.5 per cent", "AMOUNT"),
      ".",
    ),
    INTENT: [{ name: "Price increase", confidence: 1 }],
  },
  paragraph(entity("Halden Freight", "CARRIER"), " has not been paid for the waiting time at gate 3."),
  block("numbered-list", block("list-item", "Ask for ", entity("Jona", "PERSON"), " when the seal is broken.")),
];

/**
 * The labels are the property names that `entity` sets in `markedLetters`, so a label has to be
 * renamed in both places. Only the first has a description, which leaves the others as examples
 * without one.
 */
export const sampleLabels: NERStyle[] = [
  { label: "PRODUCT", emoji: "📦", backgroundColor: "#8f36aa", description: "What is bought or delivered" },
  { label: "CARRIER", emoji: "🚚", backgroundColor: "#2d68cd" },
  { label: "AMOUNT", emoji: "💶", backgroundColor: "#73564a" },
  { label: "DATE", emoji: "📅", backgroundColor: "#4053ae" },
  { label: "PERSON", emoji: "👤", backgroundColor: "#6d6f74" },
];

/**
 * What is said stands in the property `COMPLETION_TRAINED`, while the only child is an empty text.
 * Code that reads just the texts of the children finds nothing here. `properties` comes last and
 * can therefore replace any of the values before it.
 */
const turn = (ROLE: string, COMPLETION_TRAINED: string, properties = {}): QuantumElement => ({
  ...block("editable-void"),
  is_conversational: true,
  ROLE,
  COMPLETION_TRAINED,
  ...properties,
});

/**
 * The system turn alone has `IS_SYSTEM`. The empty paragraph at the end is an ordinary text block
 * behind the last turn.
 */
export const conversation: QuantumDocument = [
  block("title", "Carriers who ask for money"),
  turn("system", "You answer carriers in the name of the purchasing team.", { IS_SYSTEM: true }),
  turn("user", "Our invoice for the waiting time at gate 3 was due on 14 May. When do you pay?"),
  turn("assistant", "Your driver waited 41 minutes, so 16 are to be paid."),
  paragraph(),
];

/** So many blocks, as long as those of real documents. */
export const longDocument = (blockCount: number): QuantumDocument => [
  block("title", "All deliveries of the year"),
  ...Array.from({ length: blockCount - 1 }, (_, index) =>
    index % 10 === 0
      ? block("heading-two", `Week ${index / 10 + 1}`)
      : paragraph(
          `Delivery ${index} came `,
          marked("in time", "bold"),
          ". The first, the middle and the last pallet were measured between two cartons, and somebody has signed.",
        ),
  ),
];
