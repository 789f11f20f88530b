/*
 * Measures in a browser how long a document takes to appear, and offers this on `window.bench` to
 * whoever drives the page. Both functions draw into the same element, so one document has to be
 * closed before the next is opened.
 */
import "@kit/foundation/theme/ground.css";
import { ThemeManager } from "@kit/foundation/theme/theme";
import { flushSync } from "react-dom";
import { createRoot } from "react-dom/client";
import type { QuantumDocument } from "../documentValues";
import { SampleEditor } from "./SampleEditor";
import { longDocument } from "./sampleDocuments";

const place = document.body.appendChild(document.createElement("div"));
/**
 * A frame callback runs before the frame is painted; the timeout inside it puts the continuation
 * into a later task.
 */
const painted = () => new Promise((done) => requestAnimationFrame(() => setTimeout(done)));

function editor(value: QuantumDocument) {
  return (
    <ThemeManager>
      <SampleEditor value={value} maxWords={0} maxCharacters={0} style={{ height: 780 }} />
    </ThemeManager>
  );
}

/** Milliseconds from the first drawing of a document to its first frame. */
async function open(blockCount: number): Promise<number> {
  const element = editor(longDocument(blockCount));
  await painted();
  const root = createRoot(place);
  const start = performance.now();
  // Without `flushSync` the rendering would only be scheduled, and the frame awaited next could
  // come before it.
  flushSync(() => root.render(element));
  await painted();
  const duration = performance.now() - start;
  // The duration is already taken, so this pause isn't part of it.
  await new Promise((done) => setTimeout(done, 500));
  root.unmount();
  return duration;
}

/** Shows a document to write in, and gives the function that closes it. */
async function show(value: QuantumDocument) {
  const root = createRoot(place);
  flushSync(() => root.render(editor(value)));
  await new Promise((done) => setTimeout(done, 1500));
  return { close: () => root.unmount() };
}

Object.assign(window, { bench: { open, show } });
export type Bench = { open: typeof open; show: typeof show };
