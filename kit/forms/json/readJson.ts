/** The error of a field whose text can't be read. */
export const invalidJson = "Invalid JSON";

/** What a text means as JSON, or why and in which line it stops making sense. */
export type JsonReading = { value: unknown; problem?: undefined } | { problem: string; wrongLine: number };

export function readJson(text: string): JsonReading {
  try {
    return { value: JSON.parse(text) };
  } catch (error) {
    // What ends too early is to be mended in its last line, not in the blank ones below.
    const before = text.trimEnd().slice(0, faultIn(text));
    return { problem: (error as Error).message, wrongLine: before.split("\n").length };
  }
}

/** Says in which line a text can't be read. */
export function problemIn(text: string): string | undefined {
  const reading = readJson(text);
  return "wrongLine" in reading ? `${invalidJson}, line ${reading.wrongLine}` : undefined;
}

const space = /[ \t\n\r]*/y;
const string = /"(?:[^"\\\p{Cc}]|\\(?:["\\/bfnrt]|u[\da-f]{4}))*"/iuy;
const simpleValue = /true|false|null|-?(?:0|[1-9]\d*)(?:\.\d+)?(?:[eE][+-]?\d+)?/y;

/** The place up to which a text is JSON. The platform's own messages tell it only now and then. */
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
