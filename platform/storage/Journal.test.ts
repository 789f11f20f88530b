import { spawn } from "node:child_process";
import { appendFileSync, mkdtempSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, it } from "vitest";
import { Journal } from "./Journal";

let folder = "";
let path = "";

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "journal-"));
  path = join(folder, "journal");
});
afterEach(() => rmSync(folder, { recursive: true }));

async function reopened(store: string) {
  const journal = await Journal.open(path);
  await journal.close();
  return [...journal.values(store)];
}

it("keeps what was written, in the order of creation", async () => {
  const journal = await Journal.open(path);
  await Promise.all([
    journal.write("a", "1", { text: "line\nfeed" }),
    journal.write("a", "2", 2),
    journal.write("a", "3", 3),
    journal.write("b", "1", "other store"),
  ]);
  await journal.write("a", "2", undefined);
  await journal.write("a", "1", "changed");
  await journal.close();
  expect(await reopened("a")).toEqual([
    ["1", "changed"],
    ["3", 3],
  ]);
});

it("drops the half line of an interrupted write, and nothing else", async () => {
  const journal = await Journal.open(path);
  await journal.write("a", "1", "whole");
  await journal.close();
  appendFileSync(path, '["a","2","ha');

  const next = await Journal.open(path);
  await next.write("a", "3", "after");
  await next.close();
  expect(await reopened("a")).toEqual([
    ["1", "whole"],
    ["3", "after"],
  ]);
});

it("refuses a damaged journal instead of starting without part of the data", async () => {
  writeFileSync(path, '["a","1",1]\n["a","2\n["a","3",3]\n');
  await expect(Journal.open(path)).rejects.toThrow("damaged at byte 12");
});

it("gets rid of outdated entries at the next start", async () => {
  const journal = await Journal.open(path);
  for (let version = 0; version < 50; version++) await journal.write("a", "1", { version, text: "x".repeat(100) });
  await journal.write("a", "2", "last");
  await journal.close();
  const before = statSync(path).size;
  expect(await reopened("a")).toEqual([
    ["1", { version: 49, text: "x".repeat(100) }],
    ["2", "last"],
  ]);
  expect(statSync(path).size).toBeLessThan(before / 20);
});

it("loses no acknowledged write when the process is killed", async () => {
  const script = `
    import { Journal } from ${JSON.stringify(join(import.meta.dirname, "Journal.ts"))};
    const journal = await Journal.open(${JSON.stringify(path)});
    for (let writer = 0; writer < 20; writer++) {
      (async () => {
        for (let count = 0; ; count++) {
          const key = writer + "/" + count;
          await journal.write("a", key, "x".repeat(Math.random() * 5000));
          process.stdout.write(key + "\\n");
        }
      })();
    }`;
  for (let round = 0; round < 3; round++) {
    rmSync(path, { force: true });
    const child = spawn(process.execPath, ["--import", "tsx", "--input-type=module", "--eval", script]);
    let output = "";
    child.stdout.on("data", (data) => {
      output += data;
      if (output.length > 3000 * (round + 1)) child.kill("SIGKILL");
    });
    await new Promise((resolve) => child.on("close", resolve));
    const acknowledged = output.split("\n").slice(0, -1);
    expect(acknowledged.length).toBeGreaterThan(100);
    const kept = new Map(await reopened("a"));
    expect(acknowledged.filter((key) => !kept.has(key))).toEqual([]);
    expect(readFileSync(path, "utf8").endsWith("\n")).toBe(true);
  }
});
