import { execFile } from "node:child_process";
import { writeFile } from "node:fs/promises";
import { join } from "node:path";
import { promisify } from "node:util";
import { buildOnce } from "./buildOnce";
import { describeLicences } from "./describeLicences";

const root = join(import.meta.dirname, "../..");
export const pageFolder = join(root, "build/app/dist");

/** Builds the page into the program's folder, if anything has changed since the last time. */
export const buildPage = () =>
  buildOnce("page", ["page", "kit", "vite.config.ts", "tsconfig.json"], async () => {
    const words = [join(root, "node_modules/vite/bin/vite.js"), "build", "--config", join(root, "vite.config.ts")];
    // Tests set another value, which would give the development build with twice the size.
    const env = { ...process.env, NODE_ENV: "production" };
    // Vite would refuse to build beside another of its processes, such as `npm run dev`.
    const options = ["--logLevel", "error", "--bypass-lock"];
    await promisify(execFile)(process.execPath, [...words, ...options], { cwd: root, env });
    await writeFile(join(pageFolder, "licences.md"), describeLicences());
  });
