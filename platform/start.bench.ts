import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { createInterface } from "node:readline";
import { median } from "@tools/measure";
import { RecordStore } from "./records/RecordStore";
import { Journal } from "./storage/Journal";

const recordCount = 50_000;
const rounds = 7;

/** Measures how long the platform takes to start, because everybody who starts the program or a test waits for it. */
export default async function measureStart() {
  const folder = mkdtempSync(join(tmpdir(), "start-bench-"));
  const fullFolder = join(folder, "full");
  try {
    // The first start creates the folder, the keys and the seeded records.
    await timeStart(fullFolder);
    await addRecords(join(fullFolder, "journal"));
    const empty: number[] = [];
    const full: number[] = [];
    // The cases take turns, so that a busy machine slows all of them.
    for (let round = 0; round < rounds; round++) {
      empty.push(await timeStart(join(folder, `empty-${round}`)));
      full.push(await timeStart(fullFolder));
    }
    const ratio = median(full) / median(empty);
    return [
      { name: "Start with an empty folder", value: median(empty), unit: "ms" },
      { name: `Start with ${recordCount.toLocaleString("en")} records`, value: median(full), unit: "ms", ratio },
    ];
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}

async function addRecords(path: string) {
  const journal = await Journal.open(path);
  const records = new RecordStore(journal);
  const text = "How long can a customer keep a tent before it must come back? ".repeat(5);
  const message = { chatID: "chat", workspaceID: "workspace", text, role: "Mia Okafor", isAI: false };
  await Promise.all(Array.from({ length: recordCount }, () => records.create("ChatMessage", message)));
  await journal.close();
}

/** The time from the command until the platform says that it answers. */
async function timeStart(dataFolder: string) {
  const begin = performance.now();
  const words = ["--import", "tsx", join(import.meta.dirname, "main.ts"), "--data", dataFolder];
  const platform = spawn(process.execPath, words, { stdio: ["ignore", "pipe", "inherit"] });
  await once(createInterface(platform.stdout), "line");
  const durationMs = performance.now() - begin;
  platform.kill();
  await once(platform, "exit");
  return durationMs;
}
