/**
 * Shows the TeX source of drawn formulas while they are copied: a copy of the drawing has each formula twice and in
 * pieces. Returns the function that puts the drawings back.
 */
export function spellFormulas(formulas: Iterable<Element>): () => void {
  const undo = [...formulas].map((formula) => {
    const drawn = [...formula.childNodes];
    const sign = formula.closest(".katex-display") ? "$$" : "$";
    const source = formula.querySelector("annotation")?.textContent?.trim() ?? formula.textContent;
    formula.replaceChildren(`${sign}${source}${sign}`);
    return () => formula.replaceChildren(...drawn);
  });
  return () => {
    for (const step of undo) step();
  };
}

/** Lets the browser copy a reader's selection with the sources of its formulas. */
function copyWithSources(event: ClipboardEvent) {
  const selection = getSelection();
  if (!selection?.rangeCount || selection.isCollapsed) return;
  const range = selection.getRangeAt(0);
  const all = range.commonAncestorContainer.parentElement?.closest(".katex") ?? range.commonAncestorContainer;
  const inside = all instanceof Element ? [...(all.matches(".katex") ? [all] : all.querySelectorAll(".katex"))] : [];
  const formulas = inside.filter((formula) => range.intersectsNode(formula));
  const [first, last] = [formulas[0], formulas.at(-1)];
  // Formulas that show their source already are being copied right now.
  if (!first || !last || !first.firstElementChild) return;

  const { anchorNode, anchorOffset, focusNode, focusOffset } = selection;
  // A formula that is selected in part is copied whole.
  if (first.contains(range.startContainer)) range.setStartBefore(first);
  if (last.contains(range.endContainer)) range.setEndAfter(last);
  const drawAgain = spellFormulas(formulas);
  try {
    if (document.execCommand("copy")) event.preventDefault();
  } finally {
    drawAgain();
    if (anchorNode && focusNode) selection.setBaseAndExtent(anchorNode, anchorOffset, focusNode, focusOffset);
  }
}

document.addEventListener("copy", copyWithSources);
