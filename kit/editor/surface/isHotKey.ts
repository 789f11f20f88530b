import type { KeyboardEvent } from "react";

const isApple = /Mac|iPhone|iPad/.test(navigator.platform);

/** Whether only "mod", and perhaps Shift, is held. */
export const hasMod = ({ metaKey, ctrlKey, altKey }: KeyboardEvent) =>
  !altKey && (isApple ? metaKey && !ctrlKey : ctrlKey && !metaKey);

/** Whether a press is "mod" with a key: Command on macOS, Control elsewhere, and no other modifier. */
export const isHotKey = (hotKey: string, event: KeyboardEvent) =>
  hasMod(event) && !event.shiftKey && `mod+${event.key.toLowerCase()}` === hotKey;

const documentEdges = isApple ? { ArrowUp: "start", ArrowDown: "end" } : { Home: "start", End: "end" };

/** The edge of the document to which a press moves the caret, if it does. */
export const documentEdgeOf = (event: KeyboardEvent) =>
  hasMod(event) ? (documentEdges as Record<string, "start" | "end" | undefined>)[event.key] : undefined;
