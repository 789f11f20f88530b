import type { ThemeMode } from "@kit/foundation/theme/theme";

export const streamingMarks: Record<ThemeMode, string> = { light: "\u26AB", dark: "\u26AA", blue: "\u26AA" };

/** Whether a text is still being written: the screens that stream one put a mark at its end. */
export const hasStreamingMark = (text: string) => Object.values(streamingMarks).includes(text.at(-1) ?? "");

export const withStreamingMark = (text: string, mode: ThemeMode) => `${text} ${streamingMarks[mode]}`;

/** Takes away what `withStreamingMark` added. */
export function withoutStreamingMark(text: string): string {
  if (!hasStreamingMark(text)) return text;
  return text.slice(0, text.at(-2) === " " ? -2 : -1);
}
