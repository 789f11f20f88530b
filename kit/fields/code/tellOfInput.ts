/**
 * Sends an input event for a field. Editors handle Tab, Enter and Delete themselves, so the browser sends none, but the
 * surrounding form needs it.
 */
export const tellOfInput = (field: Element | null) => field?.dispatchEvent(new Event("input", { bubbles: true }));
