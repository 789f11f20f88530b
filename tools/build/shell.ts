import { chmod, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { build } from "esbuild";

const root = join(import.meta.dirname, "../..");

/** The folder that holds the stand-in for Electron's executable, under the executable's name. */
export const shellFolder = join(root, "build/shell");

export async function buildShell(): Promise<void> {
  const executable = join(shellFolder, "electron");
  await build({
    entryPoints: [join(root, "tools/shell/electron.ts")],
    outfile: executable,
    bundle: true,
    format: "cjs",
    platform: "node",
    target: "node20",
    logLevel: "warning",
    banner: { js: "#!/usr/bin/env node" },
    // The place where the packager sets Electron's fuses.
    footer: { js: "//dL7pKGdnNz796PbbjQWNKmHXBZaB9tsX\x01\t101100110" },
  });
  await chmod(executable, 0o755);
  // Without this file Node would use the project's package.json, which declares all scripts as ES modules.
  await writeFile(join(shellFolder, "package.json"), '{ "type": "commonjs" }');
}
