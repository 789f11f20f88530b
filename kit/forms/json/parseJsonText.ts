/** The error of a field whose text can't be read. */
export const invalidJson = "Invalid JSON";

/** The value of a JSON text, or what is wrong with it and in which line. */
export type JsonReading = { value: unknown; problem?: undefined } | { problem: string; wrongLine: number };

export function parseJsonText(text: string): JsonReading {
  try {
    return { value: JSON.parse(text) };
  } catch (error) {
    // If the text ends too early, the fault is in the last line that isn't blank.
    const before = text.trimEnd().slice(0, faultIn(text));
    return { problem: (error as Error).message, wrongLine: before.split("\n").length };
  }
}

/** Names the line in which a text can't be read. */
export function problemIn(text: string): string | undefined {
  const reading = parseJsonText(text);
  return "wrongLine" in reading ? `${invalidJson}, line ${reading.wrongLine}` : undefined;
}

const space = /[ \t\n\r]*/y;
const string = /"(?:[^"\\\p{Cc}]|\\(?:["\\/bfnrt]|u[\da-f]{4}))*"/iuy;
const simpleValue = /true|false|null|-?(?:0|[1-9]\d*)(?:\.\d+)?(?:[eE][+-]?\d+)?/y;

/** The position up to which a text is valid JSON. The messages of `JSON.parse` don't always contain it. */
function faultIn(text: string): number {
  let place = 0;
  function take(expected: RegExp | string): boolean {
    if (typeof expected === "string") {
      if (!text.startsWith(expected, place)) return false;
      place += expected.length;
    } else {
      expected.lastIndex = place;
      const found = expected.exec(text);
      if (!found) return false;
      place += found[0].length;
    }
    if (expected !== space) take(space);
    return true;
  }
  function takeMembers(end: string, takeMember: () => boolean): boolean {
    if (take(end)) return true;
    do {
      if (!takeMember()) return false;
    } while (take(","));
    return take(end);
  }
  const takeValue = (): boolean =>
    take(string) ||
    take(simpleValue) ||
    (take("[") && takeMembers("]", takeValue)) ||
    (take("{") && takeMembers("}", () => take(string) && take(":") && takeValue()));

  take(space);
  takeValue();
  return place;
}
