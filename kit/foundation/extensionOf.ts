/** The text after the last dot of a file's name or path. A dot at the beginning of the name doesn't count. */
export const extensionOf = (path: string) => /[^/]\.([^./]*)$/.exec(path)?.[1] ?? "";
