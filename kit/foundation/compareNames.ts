const { compare } = new Intl.Collator(undefined, { numeric: true });

/** Orders names as people do: by their language, and "2" before "10". For `sort`. */
export const compareNames = (a: string | null | undefined, b: string | null | undefined) => compare(a ?? "", b ?? "");
