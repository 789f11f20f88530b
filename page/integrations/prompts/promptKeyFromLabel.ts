/**
 * Makes a prompt's key from its first name. Characters other than ASCII letters, digits and "_" are removed, and the
 * one after them becomes upper case. A single such character at the end stays.
 */
export const promptKeyFromLabel = (label: string) => label.replace(/\W+(.)/g, (_, next: string) => next.toUpperCase());
