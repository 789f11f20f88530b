/** The words of a text. Only blanks separate them, no line breaks. */
export const wordsCount = (text: string | null | undefined) => text?.split(" ").filter(Boolean).length;

/** The length of a text in which every gap is one blank. */
export const charactesCount = (text: string | null | undefined) => (text ?? "").replace(/\s+/g, " ").trim().length;
