export interface RouteMatch {
  /** The pattern. */
  path: string;
  /** The address that matched the pattern. */
  url: string;
  params: Record<string, string | undefined>;
  isExact: boolean;
}

const segment = /\/:(\w+)(\?)?/g;
const parsedPatterns = new Map<string, { pattern: RegExp; keys: string[] }>();

export function parsePattern(path: string) {
  let parsed = parsedPatterns.get(path);
  if (!parsed) {
    const keys = [...path.matchAll(segment)].map(([, key = ""]) => key);
    const source = path
      .replace(segment, (_, _key, isOptional) => (isOptional ? "(?:/([^/]+))?" : "/([^/]+)"))
      .replace(/\/\*$/, "(?:/.*)?");
    // The router names a route without a pattern "*".
    parsed = { keys, pattern: path === "*" ? /^/ : new RegExp(`^${source}/?$`, "i") };
    parsedPatterns.set(path, parsed);
  }
  return parsed;
}

/**
 * Matches the path of a whole address: `:name` is one segment, `:name?` one that may be missing, and a last `*`
 * anything.
 */
export function matchPath(url: string, path: string): RouteMatch | null {
  const { keys, pattern } = parsePattern(path);
  const found = pattern.exec(url);
  if (!found) return null;
  const params = Object.fromEntries(keys.map((key, index) => [key, decode(found[index + 1])]));
  return { path, url, params, isExact: true };
}

/** Puts these parameters into the pattern of an address. */
export const buildPath = (path: string, params: Record<string, string | undefined>) =>
  path.replace(segment, (_, key) => (params[key] ? `/${encodeURIComponent(params[key])}` : ""));

function decode(text: string | undefined) {
  try {
    return text && decodeURIComponent(text);
  } catch {
    return text;
  }
}
