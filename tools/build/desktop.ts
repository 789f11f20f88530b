import { cp } from "node:fs/promises";
import { join } from "node:path";
import { type BuildOptions, build } from "esbuild";

const root = join(import.meta.dirname, "../..");
const folder = join(root, "build/app");

const common: BuildOptions = {
  bundle: true,
  format: "cjs",
  target: "node20",
  sourcemap: "linked",
  logLevel: "warning",
};

/** Builds the desktop process and its bridge into build/app. The page's build adds `dist` to this folder. */
export async function buildDesktop(): Promise<void> {
  await Promise.all([
    build({
      ...common,
      entryPoints: [join(root, "app/main/main.ts")],
      outfile: join(folder, "main.cjs"),
      platform: "node",
      // The first two can't be bundled: Electron itself, and a package with a native module. The last one colours logs,
      // and is only installed for development.
      external: ["electron", "@napi-rs/keyring", "supports-color"],
    }),
    build({
      ...common,
      entryPoints: [join(root, "app/bridge/preload.ts")],
      outfile: join(folder, "preload.cjs"),
      platform: "browser",
      external: ["electron"],
    }),
    cp(join(root, "app/assets"), join(folder, "assets"), {
      recursive: true,
      filter: (source) => source !== join(root, "app/assets/sign"),
    }),
  ]);
}
