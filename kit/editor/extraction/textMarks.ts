import type { QuantumNode } from "../documentValues";

/** The marks that only change how a text looks. */
export const TEXT_MARKS: ReadonlySet<string> = new Set(
  [
    "bold italic underline code strikethrough",
    "highlightRed highlightGreen highlightYellow highlightBlue",
    "fontRed fontGreen fontYellow fontBlue",
  ].flatMap((group) => group.split(" ")),
);

/** The named-entity labels that a run carries, in the order in which it holds them. */
export const labelsOf = (run: QuantumNode): string[] =>
  Object.keys(run).filter((name) => run[name] === true && !TEXT_MARKS.has(name));
