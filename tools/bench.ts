import { readdirSync } from "node:fs";
import { join } from "node:path";

export interface BenchmarkRow {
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

// One after the other, so that none slows the next.
for (const file of files) {
  const { default: measure } = (await import(join(root, file))) as { default: () => Promise<BenchmarkRow[]> };
  console.log(file);
  for (const { name, value, unit, ratio } of await measure()) {
    const amount = `${value.toPrecision(3)} ${unit}`.padStart(12);
    console.log(`  ${name.padEnd(50)}${amount}${ratio === undefined ? "" : `${ratio.toFixed(2)} times`.padStart(14)}`);
  }
}
