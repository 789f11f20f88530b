/**
 * The key that a prompt gets from its first name: what is no ASCII letter, digit or "_" goes, and the character after it
 * becomes upper case. A single such character at the very end stays.
 */
export const promptKeyFromLabel = (label: string) => label.replace(/\W+(.)/g, (_, next: string) => next.toUpperCase());
