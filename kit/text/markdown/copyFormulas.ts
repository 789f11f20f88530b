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
