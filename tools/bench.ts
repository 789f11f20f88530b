import { execFile } from "node:child_process";
import { readdirSync } from "node:fs";
import { availableParallelism } from "node:os";
import { join } from "node:path";
import { promisify } from "node:util";

export interface Measurement {
  name: string;
  value: number;
  unit: string;
  /** The value divided by that of the row with which it is compared. It stays the same on a slower machine. */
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

/** Measures a file in a separate process. Its rows are printed together, and its failure doesn't stop other files. */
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
  // Files can run side by side, because each measures its two cases in turns, so that both are slowed down alike. There
  // are only half as many as processors, because each file starts a browser and a platform.
  const waiting = [...files];
  const lanes = Array.from({ length: Math.max(1, Math.floor(availableParallelism() / 2)) }, async () => {
    for (let file = waiting.shift(); file; file = waiting.shift()) await measureApart(file);
  });
  await Promise.all(lanes);
}
