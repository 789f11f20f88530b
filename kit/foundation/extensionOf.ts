/** What stands after the last dot of a file's name or path, as it is written. A dot that begins the name doesn't count. */
export const extensionOf = (path: string) => /[^/]\.([^./]*)$/.exec(path)?.[1] ?? "";
