import { type ObservableValue, observableValue } from "@kit/foundation/ObservableValue";

/** A library that is large and loaded when a text first needs it. */
export interface LazyPart<Part> {
  /** The part once it is there. After a failure texts are drawn without it. */
  state: ObservableValue<Part | "failed" | undefined>;
  load(): void;
}

function lazyPart<Part>(importPart: () => Promise<Part>): LazyPart<Part> {
  const state = observableValue<Part | "failed" | undefined>(undefined);
  let isAsked = false;
  async function load() {
    if (isAsked) return;
    isAsked = true;
    try {
      state(await importPart());
    } catch (error) {
      console.error("A part of the text view could not be loaded:", error);
      state("failed");
    }
  }
  return { state, load: () => void load() };
}

export const highlighter = lazyPart(async () => (await import("highlight.js/lib/common")).default);
export const maths = lazyPart(async () => (await import("./mathsPlugin")).addMaths);
