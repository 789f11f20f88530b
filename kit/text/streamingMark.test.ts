import { expect, it } from "vitest";
import { hasStreamingMark, withoutStreamingMark, withStreamingMark } from "./streamingMark";

it("marks a text as being written, and gives it back unchanged", () => {
  for (const text of ["", "Hello", "Hello ", "two\n"]) {
    for (const mode of ["light", "dark", "blue"] as const) {
      const marked = withStreamingMark(text, mode);
      expect([hasStreamingMark(marked), hasStreamingMark(text)]).toEqual([true, false]);
      expect(withoutStreamingMark(marked)).toBe(text);
    }
  }
  expect(withoutStreamingMark("Hello\u26AB")).toBe("Hello");
});
