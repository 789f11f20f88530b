import { readdirSync, readFileSync } from "node:fs";
import { dirname, join, normalize } from "node:path";

/** Each folder may import those listed before it. Folders on one floor know nothing of each other. */
const floors: Record<string, (string | string[])[]> = {
  kit: [
    "foundation",
    "text",
    "avatars",
    "buttons",
    "waiting",
    "windows",
    "layout",
    "fields",
    "records",
    "forms",
    "menus",
    "chat",
    "editor",
    "importPoints",
  ],
  page: [
    "session",
    "data",
    "auth",
    "state",
    "controls",
    "documents",
    ["chat", "agents", "knowledge", "training", "evaluation", "integrations", "admin"],
    "frame",
  ],
};

/** What each part of the system may import from another. The first line that names a file's place counts. */
const doors: [from: string, to: string[]][] = [
  ["app", []],
  ["kit", []],
  ["page/data", ["app/bridge", "kit/foundation/isDesktopShell", "kit/foundation/putFile"]],
  ["page", ["app/bridge", "kit"]],
  ["platform", ["page/data/model", "page/session/EnvironmentConfig"]],
  ["e2e", ["platform", "tools"]],
];

const isWithin = (path: string, folder: string) => path === folder || path.startsWith(`${folder}/`);

/** Tests and examples use whatever they need; only those of the running program know nothing of its code. */
const isBound = (file: string) =>
  /\.tsx?$/.test(file) && (file.startsWith("e2e/") || !/\.(test|bench|gallery)\.|\/(testing|samples)\//.test(file));

/** Why a file may not import a module, by their paths from the project's root. */
export function findObjection(file: string, module: string): string | undefined {
  const [top, room] = file.split("/");
  const [otherTop, otherRoom] = module.split("/");
  // package.json
  if (!otherRoom) return;
  if (top !== otherTop) {
    const [, open = []] = doors.find(([from]) => isWithin(file, from)) ?? [];
    return open.some((door) => isWithin(module, door)) ? undefined : `${top} has no door to it`;
  }
  if (top === "app" && room === "bridge" && otherRoom !== "bridge") return "the bridge imports nothing";
  // The page's entry stands outside its floors.
  if (!floors[top] || room === otherRoom || room.includes(".")) return;
  const levelOf = (name: string) => floors[top].findIndex((floor) => floor === name || floor.includes(name));
  if (levelOf(room) < 0) return `${top}/${room} has no floor in tools/imports.ts`;
  if (levelOf(otherRoom) === levelOf(room)) return "an area knows no other: what two share moves down";
  return levelOf(otherRoom) > levelOf(room) ? "it stands above" : undefined;
}

function* importsOf(file: string) {
  for (const [, specifier] of readFileSync(file, "utf8").matchAll(/\b(?:from|import)\s*\(?\s*"([^"]+)"/g)) {
    const path = /^@(?:app|kit|page|platform|tools)\//.test(specifier)
      ? specifier.slice(1)
      : specifier.startsWith(".") && normalize(join(dirname(file), specifier));
    if (path) yield path;
  }
}

/** Tells every import against the order of the house. */
export function checkImports(): boolean {
  const files = ["app", "kit", "page", "platform", "e2e"]
    .flatMap((top) => readdirSync(top, { recursive: true }).map((file) => join(top, String(file))))
    .filter(isBound);
  const objections = files.flatMap((file) =>
    [...importsOf(file)].flatMap((module) => {
      const objection = findObjection(file, module);
      return objection ? `${file} imports ${module}: ${objection}` : [];
    }),
  );
  for (const objection of objections) console.error(objection);
  return objections.length === 0;
}

if (import.meta.filename === process.argv[1] && !checkImports()) process.exitCode = 1;
