/*
 * Runs the whole test from the command line: it prepares a folder, a platform and one browser,
 * then plays documents in several rooms at once. The rooms take their seeds from one shared list
 * until it is empty. A seed decides both the mode and the dice of its document, so a fault can be
 * played again from the printed options. At the end everything is closed, and the exit code says
 * whether there was a fault.
 */
import { writeFileSync } from "node:fs";
import { join, relative } from "node:path";
import { parseArgs } from "node:util";
import { startPlatform } from "@platform/startPlatform";
import { chromium } from "playwright-core";
import { findChromium, quietSwitches } from "../chromium";
import { buildSamples } from "../measure";
import { createHomes } from "../run/homes";
import { startKeeper } from "../run/startKeeper";
import { type Mode, modes } from "./modes";
import { playDocument } from "./playDocument";

const burstsPerDocument = 20;
const usage = `Usage: npm run bursts -- [options]

Several people write in the same document at the same time, in short bursts, until there is a difference between them.

  --bursts 200         the number of bursts, ${burstsPerDocument} in each document
  --rooms 4            the number of documents at the same time
  --seed 1             decides what happens in the first document. The others have the next numbers
  --modes net,rejoin   only some of ${Object.keys(modes).join(", ")}`;

const { values } = parseArgs({
  options: {
    bursts: { type: "string", default: "200" },
    rooms: { type: "string", default: "4" },
    seed: { type: "string", default: "1" },
    modes: { type: "string", default: Object.keys(modes).join() },
    help: { type: "boolean", default: false },
  },
});
const chosenModes = values.modes.split(",");
if (values.help || chosenModes.some((name) => !modes[name])) {
  console.error(usage);
  process.exit(1);
}

const root = join(import.meta.dirname, "../..");
/**
 * The process number keeps runs that happen at the same time in separate folders.
 */
const folder = join(root, ".run", `bursts-${process.pid}`);
const env = createHomes(folder);
const stop = startKeeper(folder, env, true);
const pageFolder = join(folder, "page");
await buildSamples(join(root, "page/documents/samples"), pageFolder);
const platform = await startPlatform({ dataFolder: join(folder, "platform"), pageFolder });
const browser = await chromium.launch({
  executablePath: findChromium(),
  env: env as Record<string, string>,
  // A signal ends only this process. The keeper then ends everything else.
  handleSIGINT: false,
  handleSIGTERM: false,
  handleSIGHUP: false,
  // Otherwise Chromium would slow down all windows except the one in front.
  args: [...quietSwitches, "--disable-renderer-backgrounding", "--disable-backgrounding-occluded-windows"],
});

const startMs = Date.now();
let burstCount = 0;
let faultCount = 0;
/**
 * playDocument calls this after a burst without differences or errors, so a faulty burst is not
 * counted.
 */
const onBurst = () => burstCount++;
const report = () => {
  const minutes = ((Date.now() - startMs) / 60_000).toFixed(1);
  console.log(`${burstCount} bursts in ${minutes} minutes, faults: ${faultCount}`);
};
const reporting = setInterval(report, 60_000);

/**
 * Rounded up to whole documents: 200 bursts need 10, and 210 need 11, which play up to 220.
 */
const documentCount = Math.ceil(Number(values.bursts) / burstsPerDocument);
const seeds = Array.from({ length: documentCount }, (_, index) => Number(values.seed) + index);
async function playRoom() {
  // The rooms share the list, and shift removes a seed before another room can run, so none is
  // played twice. The comparison with undefined lets seed 0 through.
  for (let seed = seeds.shift(); seed !== undefined; seed = seeds.shift()) {
    // With the modes net and rejoin, seed 5 gives 5 % 2 = 1, which is rejoin.
    const name = chosenModes[seed % chosenModes.length] as string;
    const fault = await playDocument(modes[name] as Mode, seed, burstsPerDocument, { browser, platform, onBurst });
    if (!fault) continue;
    faultCount++;
    // With a single mode the remainder is always 0, so the same seed gets the same mode again, and
    // these 20 bursts make exactly one document.
    console.log(`Burst ${fault.burst} of --seed ${seed} --modes ${name} --bursts ${burstsPerDocument} --rooms 1`);
    console.log([...fault.steps, ...fault.differences, ...fault.errors].join("\n"));
    const traceFile = join(root, ".run", `bursts-${seed}-${name}.txt`);
    // The file lies beside the run's own folder. A later fault with the same seed and mode
    // overwrites it.
    writeFileSync(traceFile, fault.traces.join("\n\n"));
    console.log(`What the browsers and editors did is in ${relative(process.cwd(), traceFile)}\n`);
  }
}
await Promise.all(Array.from({ length: Number(values.rooms) }, playRoom));

clearInterval(reporting);
report();
// The browser closes first, so that its pages are gone before the platform they talk to.
await browser.close();
await platform.close();
await stop();
process.exit(faultCount ? 1 : 0);
