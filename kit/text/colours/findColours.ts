import { loadPart } from "@kit/foundation/loadPart";
import type { ColouringCall } from "./colouredPieces";

interface Search {
  /** The id of the element that shows the code. */
  id: string;
  call: ColouringCall;
  show: (pieces: string[]) => void;
}

/** By the ids of their elements, so that only the newest text of growing code is searched. */
const waiting = new Map<string, Search>();
/** Code that took too long. Longer code that begins with it would do so again. */
const endless: ColouringCall[] = [];
let worker: Worker | undefined;
let isBusy = false;

/** Finds the colours of code in a worker, because this takes hours for some short texts. Such code stays plain. */
export function findColours(id: string, call: ColouringCall, show: Search["show"]) {
  waiting.set(id, { id, call, show });
  // By then the element is in the page.
  queueMicrotask(workOff);
}

async function workOff() {
  if (isBusy) return;
  isBusy = true;
  while (waiting.size > 0) {
    worker ??= await loadPart(openWorker);
    const searches = [...waiting.values()].filter(({ id, call }) => document.getElementById(id) && !isEndless(call));
    waiting.clear();
    await ask(worker, searches);
  }
  isBusy = false;
}

const isEndless = ({ text, language }: ColouringCall) =>
  endless.some((known) => known.language === language && text.startsWith(known.text));

/** Sends all searches at once: with one after the other, the worker would wait for a busy page between them. */
async function ask(asked: Worker, searches: Search[]) {
  asked.postMessage(searches.map(({ call }) => call));
  for (const [index, { call, show }] of searches.entries()) {
    const pieces = await nextAnswer(asked, call.text.length);
    if (pieces) show(pieces);
    else {
      endless.push(call);
      asked.terminate();
      worker = undefined;
      for (const left of searches.slice(index + 1)) if (!waiting.has(left.id)) waiting.set(left.id, left);
      return;
    }
  }
}

const nextAnswer = (asked: Worker, textLength: number) =>
  new Promise<string[] | undefined>((answer) => {
    asked.onmessage = ({ data }) => answer(data);
    asked.onerror = () => answer(undefined);
    // Ordinary code needs a tenth of this time. There are two timers, so that a page that was busy during the first one
    // can still read an answer that has arrived.
    const halfMs = 500 + textLength / 100;
    setTimeout(() => setTimeout(answer, halfMs), halfMs);
  });

/** Waits for a first answer, so that the time to load the worker doesn't count as time to colour the first code. */
const openWorker = () =>
  new Promise<Worker>((resolve, reject) => {
    const opened = new Worker(new URL("./colouringWorker.ts", import.meta.url), { type: "module" });
    opened.onmessage = () => resolve(opened);
    opened.onerror = reject;
    opened.postMessage([{ text: "", language: "" }] satisfies ColouringCall[]);
  });
