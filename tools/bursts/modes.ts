/*
 * Describes what the bursts can be like: how often people do what, which text they start with, how
 * many they are and what disturbs them. Small helpers build the starting texts as trees of blocks
 * and text runs. The function mode then lays the special values of each mode over the usual ones.
 * The command line picks modes by their key, and playDocument reads the chosen one.
 */
import type { Habits } from "./act";
import type { Disturbance } from "./disturb";

export interface Mode {
  habits: Habits;
  /** The document begins with one of these. */
  texts: object[][];
  /**
   * At most 3, because playDocument has three names to give.
   */
  writerCount: number;
  /** What happens to a person meanwhile. The number says in how many bursts it happens once. */
  disturbances: Partial<Record<Disturbance, number>>;
}

/**
 * The numbers are weights, not percentages. They add up to 95, so typing is chosen in 36 of 95
 * steps unless a mode changes them.
 */
const usualHabits: Habits = {
  type: 36,
  walk: 12,
  erase: 10,
  click: 8,
  select: 7,
  enter: 6,
  undo: 3,
  eraseWord: 2,
  mark: 2,
  paste: 2,
  sweep: 2,
  softEnter: 1,
  redo: 1,
  cut: 1,
  copy: 1,
  shiftClick: 1,
};

const run = (text: string, marks = {}) => ({ text, ...marks });
/**
 * A block holds other blocks or text runs, so the calls can be nested to make lists and tables.
 */
const block = (type: string, ...children: object[]) => ({ type, children });
const paragraph = (text: string) => block("paragraph", run(text));
const list = (type: string, ...items: string[]) => block(type, ...items.map((text) => block("list-item", run(text))));
const row = (...cells: string[]) => block("table-row", ...cells.map((text) => block("table-cell", run(text))));

const plain = [paragraph("some words here"), paragraph("next line of it"), paragraph("last")];
/**
 * Bold text and a link split these paragraphs into several runs. The link gets its url beside the
 * type and children that block returns.
 */
const marked = [
  paragraph("one"),
  block("paragraph", run("with a "), run("bold", { bold: true }), run(" word")),
  block("paragraph", run("a "), { ...block("link", run("link")), url: "https://a.example" }, run(" here")),
  paragraph("end"),
];
const listed = [
  paragraph("alpha beta gamma"),
  list("bulleted-list", "item one", "item two"),
  paragraph("eta theta iota"),
  list("numbered-list", "first", "second", "third"),
];
const tabled = [
  paragraph("above"),
  block("table", row("a one", "b two"), row("c three", "d four")),
  paragraph("below"),
];

/**
 * Habits are merged one by one, but the other fields are replaced whole. For the undo mode, 19 and
 * 10 take the place of 3 and 1, so the weights add up to 120. A mode that names its texts loses
 * the three usual ones.
 */
function mode(habits: Habits, others: Partial<Mode> = {}): Mode {
  const texts = [plain, marked, listed];
  return { habits: { ...usualHabits, ...habits }, texts, writerCount: 2, disturbances: {}, ...others };
}

/** Each mode tests one subject more than the others do. */
export const modes: Record<string, Mode> = {
  keys: mode({}),
  blocks: mode({ format: 12, list: 4 }),
  lists: mode({ list: 12, enter: 14, erase: 16, tab: 2 }, { texts: [listed] }),
  tables: mode({ sweep: 7, select: 11, erase: 14, tab: 2, cut: 3, paste: 4 }, { texts: [tabled] }),
  undo: mode({ undo: 19, redo: 10 }),
  clip: mode({ paste: 16, cut: 9, copy: 6, select: 13 }),
  three: mode({ format: 2, undo: 5 }, { writerCount: 3 }),
  net: mode({}, { disturbances: { slow: 1, cut: 5, down: 12 } }),
  rejoin: mode({}, { disturbances: { leave: 4, reload: 4 } }),
  frozen: mode({}, { disturbances: { freeze: 2 } }),
  drag: mode({ drag: 14 }),
  ime: mode({ compose: 16 }),
  all: mode(
    { format: 4, list: 4, undo: 7, redo: 3, cut: 3, paste: 6, drag: 3, compose: 4, tab: 1 },
    {
      texts: [plain, marked, listed, tabled],
      writerCount: 3,
      disturbances: { slow: 5, cut: 25, down: 60, leave: 20, reload: 20, freeze: 10 },
    },
  ),
};
