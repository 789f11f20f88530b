import { flushSync } from "react-dom";
import type { Editor } from "slate";

/**
 * Draws each change before the next key can come. The browser writes some letters by itself: in a text that is not the
 * newest one it would take away what the page still needs, and the whole screen would fail.
 */
export function withPromptDrawing(editor: Editor) {
  const { onChange } = editor;
  editor.onChange = (options) => flushSync(() => onChange(options));
}
