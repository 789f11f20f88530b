/** An editor puts in by itself what Tab, Enter and Delete do. The form around hears of it as of any field. */
export const tellOfInput = (field: Element | null) => field?.dispatchEvent(new Event("input", { bubbles: true }));
