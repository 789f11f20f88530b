import { observableValue } from "./ObservableValue";

/** How many parts of the page could not be loaded and are tried again. */
export const missingParts = observableValue(0);

/** Loads a part of the page from a file of its own, and tries again until it succeeds. */
export async function loadPart<Part>(load: () => Promise<Part>): Promise<Part> {
  try {
    return await load();
  } catch (error) {
    console.warn("A part of the page could not be loaded. Trying again.", error);
  }
  missingParts(missingParts() + 1);
  const part = await loadLater(load, 1000);
  missingParts(missingParts() - 1);
  return part;
}

async function loadLater<Part>(load: () => Promise<Part>, pauseMs: number): Promise<Part> {
  await pause(pauseMs);
  return load().catch(() => loadLater(load, Math.min(pauseMs * 2, 15_000)));
}

/** Resolves after the duration, or as soon as the network returns. */
const pause = (durationMs: number) =>
  new Promise<unknown>((goOn) => {
    addEventListener("online", goOn, { once: true });
    setTimeout(goOn, durationMs);
  });
