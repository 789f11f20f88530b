import { flushSync } from "react-dom";
import type { Editor } from "slate";

/**
 * Draws each change before the next key can come. The browser writes some letters into the page by itself. If the page
 * did not show the newest text yet, this could remove nodes that React still needs, and the whole screen would fail.
 */
export function withPromptDrawing(editor: Editor) {
  const { onChange } = editor;
  editor.onChange = (options) => flushSync(() => onChange(options));
}
