import type { ColouringCall } from "../colours/colouredPieces";
import { findColours } from "../colours/findColours";
import { patchNodes } from "./patchNodes";

/** Longer code stays plain. */
const longestColoured = 50_000;

/** Colours the code in an element as soon as its colours are known. */
export function colourCode(id: string, call: ColouringCall) {
  if (call.text.length > longestColoured) return;
  findColours(id, call, (pieces) => {
    const element = document.getElementById(id);
    if (!element) return;
    const shown = [...element.childNodes];
    const last = shown.at(-1);
    const mark = last instanceof Element && last.matches(".streaming-mark") ? last : null;
    if (mark) shown.pop();
    const text = shown.map((node) => node.textContent).join("");
    if (!text.startsWith(call.text)) return;
    const coloured = document.createElement("code");
    coloured.innerHTML = pieces.join("");
    // The code may have grown meanwhile.
    coloured.append(text.slice(call.text.length));
    coloured.normalize();
    patchNodes(element, shown, [...coloured.childNodes], mark);
  });
}
