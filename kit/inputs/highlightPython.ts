import highlighter from "highlight.js/lib/core";
import python from "highlight.js/lib/languages/python";

highlighter.registerLanguage("python", python);

/** The code as markup in which keywords, texts and names can be coloured. */
export const highlightPython = (code: string) => highlighter.highlight(code, { language: "python" }).value;
