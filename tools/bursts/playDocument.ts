import { setTimeout } from "node:timers/promises";
import { controlClient } from "@platform/control/controlClient";
import { workspaceIds } from "@platform/seed/ids";
import type { Platform } from "@platform/startPlatform";
import type { Browser } from "playwright-core";
import { createDice, type Dice } from "../dice";
import { act } from "./act";
import { type Disturbance, disturb } from "./disturb";
import { findDifferences } from "./findDifferences";
import type { Mode } from "./modes";
import { openWriter, type Writer } from "./openWriter";

const people = ["ines", "tomas", "mia"];
const longestBurstMs = 40_000;
/** A difference that stays the same for longer is a fault. */
const settlingMs = 25_000;
/** On a busy machine windows load slowly, and edits may still arrive for minutes. */
const longestWaitMs = 300_000;

export interface Fault {
  burst: number;
  /** What everybody has done in the burst, with the milliseconds since its start. */
  steps: string[];
  differences: string[];
  /** The errors that the pages have reported. */
  errors: string[];
  /** What each browser and editor has done since the document was opened. */
  traces: string[];
}

interface Setting {
  browser: Browser;
  platform: Platform;
  onBurst: () => void;
}

/**
 * Lets several people write random things in one document at the same time, burst after burst. After each burst their
 * screens, their editors, the shared document and the platform's copy must be equal. Returns the first fault.
 */
export async function playDocument(
  mode: Mode,
  seed: number,
  burstCount: number,
  setting: Setting,
): Promise<Fault | undefined> {
  const { browser, platform, onBurst } = setting;
  const roll = createDice(seed);
  const text = mode.texts[roll(mode.texts.length)] ?? [];
  const [documentId = ""] = await controlClient(platform.origin).addRecords("TrainingDocument", 1, {
    workspaceid: workspaceIds.support,
    document: [{ type: "title", children: [{ text: "Title" }] }, ...text],
  });

  const errors: string[] = [];
  const desk = { browser, platform, documentId, onError: (error: string) => errors.push(error) };
  const writers = await Promise.all(people.slice(0, mode.writerCount).map((name) => openWriter(name, desk)));
  try {
    // The first round only waits until everybody has opened the document.
    for (let burst = 0; burst <= burstCount; burst++) {
      const steps: string[] = [];
      if (burst) await playBurst(writers, mode, roll, steps).catch((error: Error) => errors.push(`${error.stack}`));
      const differences = await lastingDifferences(writers, platform.origin, burst ? settlingMs : longestWaitMs);
      if (differences.length || errors.length) {
        const traces = await Promise.all(writers.map((writer) => writer.readTrace()));
        return { burst, steps, differences, errors, traces };
      }
      if (burst) onBurst();
    }
  } finally {
    await Promise.all(writers.map((writer) => writer.close()));
  }
}

async function playBurst(writers: Writer[], { habits, disturbances }: Mode, roll: Dice, steps: string[]) {
  const startMs = Date.now();
  const notedBy =
    ({ name }: Writer) =>
    (step: string) =>
      steps.push(`${Date.now() - startMs} ${name}: ${step}`);
  /** Everybody has separate dice, so that the speed of one person doesn't change what the others do. */
  const ownDice = () => createDice(roll(1e6));

  /** One disturbance at a time, because a page that is loading can't be left. */
  async function disturbThem() {
    for (const [name, rarity] of Object.entries(disturbances) as [Disturbance, number][]) {
      const writer = writers[roll(writers.length)] as Writer;
      if (roll(rarity) === 0) await disturb(name, writer, ownDice(), notedBy(writer));
    }
  }
  const acting = writers.map((writer) => act(writer, habits, ownDice(), notedBy(writer)));
  await Promise.race([Promise.all([...acting, disturbThem()]), setTimeout(longestBurstMs)]);
  for (const { wire } of writers) wire.longestDelayMs = 0;
}

async function lastingDifferences(writers: Writer[], platformOrigin: string, steadyMs: number) {
  const startMs = Date.now();
  let [last, changeMs] = ["", startMs];
  for (let pauseMs = 80; ; pauseMs = Math.min(pauseMs + 60, 500)) {
    const differences = await findDifferences(writers, platformOrigin);
    const nowMs = Date.now();
    if (String(differences) !== last) [last, changeMs] = [String(differences), nowMs];
    if (!differences.length || nowMs - changeMs > steadyMs || nowMs - startMs > longestWaitMs) return differences;
    await setTimeout(pauseMs);
  }
}
