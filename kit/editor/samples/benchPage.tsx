import "@kit/foundation/theme/ground.css";
import { ThemeManager } from "@kit/foundation/theme/theme";
import { flushSync } from "react-dom";
import { createRoot } from "react-dom/client";
import { SampleEditor } from "./SampleEditor";
import { longDocument } from "./sampleDocuments";

const place = document.body.appendChild(document.createElement("div"));
const painted = () => new Promise((done) => requestAnimationFrame(() => setTimeout(done)));

function editor(blockCount: number) {
  return (
    <ThemeManager>
      <SampleEditor value={longDocument(blockCount)} maxWords={0} maxCharacters={0} style={{ height: 780 }} />
    </ThemeManager>
  );
}

/** Milliseconds from the first drawing of a document to its first frame. */
async function open(blockCount: number): Promise<number> {
  const element = editor(blockCount);
  await painted();
  const root = createRoot(place);
  const start = performance.now();
  flushSync(() => root.render(element));
  await painted();
  const duration = performance.now() - start;
  await new Promise((done) => setTimeout(done, 500));
  root.unmount();
  return duration;
}

/** Shows a document to write in, and gives the function that closes it. */
async function show(blockCount: number) {
  const root = createRoot(place);
  flushSync(() => root.render(editor(blockCount)));
  await new Promise((done) => setTimeout(done, 1500));
  return { close: () => root.unmount() };
}

Object.assign(window, { bench: { open, show } });
export type Bench = { open: typeof open; show: typeof show };
