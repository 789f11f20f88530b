import { loadPart } from "@kit/foundation/loadPart";
import type { ColouringCall } from "./colouredPieces";

interface Search {
  /** Of the element that shows the code. */
  id: string;
  call: ColouringCall;
  show: (pieces: string[]) => void;
}

/** By their ids. Of a code that grows only the newest text counts. */
const waiting = new Map<string, Search>();
/** What has taken too long. Whatever begins with it would do so again. */
const endless: ColouringCall[] = [];
let worker: Worker | undefined;
let isBusy = false;

/** Finds the colours of a code beside the page: those of some short texts take hours, and never come. */
export function findColours(id: string, call: ColouringCall, show: Search["show"]) {
  waiting.set(id, { id, call, show });
  // By then its element stands in the page.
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

/** All at once: between two questions a busy page would let the worker wait. */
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
    // Ordinary code needs a tenth of it. In two halves, as the answer may be there and the page too busy to read it.
    const halfMs = 500 + textLength / 100;
    setTimeout(() => setTimeout(answer, halfMs), halfMs);
  });

/** To load it may take any time, which is no code's fault. Its first answer tells that it runs. */
const openWorker = () =>
  new Promise<Worker>((resolve, reject) => {
    const opened = new Worker(new URL("./colouringWorker.ts", import.meta.url), { type: "module" });
    opened.onmessage = () => resolve(opened);
    opened.onerror = reject;
    opened.postMessage([{ text: "", language: "" }] satisfies ColouringCall[]);
  });
