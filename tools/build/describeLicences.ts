import { existsSync, readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

const root = join(import.meta.dirname, "../..");

/**
 * Lists the packages of which a release is made, with their licences. Most of these ask that their text goes with each
 * copy, some also ask to say where the source is.
 */
export function describeLicences(): string {
  const { packages } = JSON.parse(readFileSync(join(root, "package-lock.json"), "utf8"));
  /** The packages under each text, because many have the same. */
  const packagesByText: Record<string, Set<string>> = {};
  for (const [path, { dev, license = "see below" }] of Object.entries<{ dev?: boolean; license?: string }>(packages)) {
    const folder = join(root, path);
    // The first entry is this project itself, and parts for other operating systems are not installed.
    if (!path || dev || !existsSync(folder)) continue;
    const {
      name,
      version,
      homepage,
      repository = homepage,
    } = JSON.parse(readFileSync(join(folder, "package.json"), "utf8"));
    const files = readdirSync(folder).filter((file) => /^(licen[cs]e|copying|notice)/i.test(file));
    const text = files.map((file) => readFileSync(join(folder, file), "utf8").trim()).join("\n\n");
    const source = repository?.url ?? repository ?? `https://www.npmjs.com/package/${name}`;
    packagesByText[text] ??= new Set();
    packagesByText[text].add(`- ${name} ${version} (${license}). Source: ${source}`);
  }
  return Object.entries(packagesByText)
    .map(([text, names]) => `${[...names].join("\n")}\n\n${text}\n`)
    .join("\n---\n\n");
}
