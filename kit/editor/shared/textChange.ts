/** `added` has taken the place of `text.slice(start, end)`. */
export interface TextChange {
  start: number;
  end: number;
  added: string;
}

/** The smallest change that leads from one text to another. */
export function changeBetween(from: string, to: string): TextChange {
  const shorter = Math.min(from.length, to.length);
  let start = 0;
  while (start < shorter && from[start] === to[start]) start++;
  let equal = 0;
  while (equal < shorter - start && from.at(-1 - equal) === to.at(-1 - equal)) equal++;
  return { start, end: from.length - equal, added: to.slice(start, to.length - equal) };
}

/** Joins what two people have made of one text at the same time, each without knowing of the other. */
export function joinChanges(text: string, one: string, other: string): string {
  const changes = [changeBetween(text, one), changeBetween(text, other)];
  const [first, second] = changes.sort((a, b) => a.start - b.start) as [TextChange, TextChange];
  const between = text.slice(first.end, second.start);
  return (
    text.slice(0, first.start) + first.added + between + second.added + text.slice(Math.max(first.end, second.end))
  );
}
