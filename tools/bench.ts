import { execFile } from "node:child_process";
import { readdirSync } from "node:fs";
import { availableParallelism } from "node:os";
import { join } from "node:path";
import { promisify } from "node:util";

export interface Measurement {
  name: string;
  value: number;
  unit: string;
  /** To the row that it is compared with: what stays the same on a slower machine. */
  ratio?: number;
}

const root = join(import.meta.dirname, "..");
const chosen = process.argv.slice(2);

const files = ["app", "kit", "page", "platform", "tools"]
  .flatMap((folder) =>
    readdirSync(join(root, folder), { recursive: true, encoding: "utf8" }).map((file) => join(folder, file)),
  )
  .filter((file) => file.endsWith(".bench.ts") && (chosen.length === 0 || chosen.some((part) => file.includes(part))));

async function measure(file: string) {
  const { default: run } = (await import(join(root, file))) as { default: () => Promise<Measurement[]> };
  console.log(file);
  for (const { name, value, unit, ratio } of await run()) {
    const amount = `${value.toPrecision(3)} ${unit}`.padStart(12);
    console.log(`  ${name.padEnd(50)}${amount}${ratio === undefined ? "" : `${ratio.toFixed(2)} times`.padStart(14)}`);
  }
}

/** In a process of its own. Its rows come together, and a failure costs no other file its own. */
async function measureApart(file: string) {
  const words = [...process.execArgv, import.meta.filename, file];
  try {
    const { stdout } = await promisify(execFile)(process.execPath, words, { cwd: root });
    process.stdout.write(stdout);
  } catch (error) {
    process.exitCode = 1;
    console.error((error as Error).message);
  }
}

if (files.length === 1) await measure(String(files[0]));
else {
  // What they compare is measured in turns, so a neighbour slows both alike; but each has a browser and a platform.
  const waiting = [...files];
  const lanes = Array.from({ length: Math.max(1, Math.floor(availableParallelism() / 2)) }, async () => {
    for (let file = waiting.shift(); file; file = waiting.shift()) await measureApart(file);
  });
  await Promise.all(lanes);
}
