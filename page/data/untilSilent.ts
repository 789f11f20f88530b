import { isPersonAway } from "@page/session/pagePerson";

const patienceMs = 60_000;

/**
 * Runs `work` and fails when it makes no progress for a minute, because a request without an answer would never end.
 * `work` calls `goOn` whenever it has made progress, and stops when the signal is aborted.
 */
export async function untilSilent<Result>(
  work: (goOn: () => void, signal: AbortSignal) => Promise<Result>,
): Promise<Result> {
  const ending = new AbortController();
  const failure = Object.assign(new Error("There was no answer"), { name: "TimeoutError" });
  let timer: ReturnType<typeof setTimeout> | undefined;
  function goOn() {
    clearTimeout(timer);
    // While the user is signed out, the work waits for their return and doesn't fail.
    timer = setTimeout(() => (isPersonAway() ? goOn() : ending.abort(failure)), patienceMs);
  }
  const silence = new Promise<never>((_, reject) => {
    ending.signal.addEventListener("abort", () => reject(failure));
  });
  goOn();
  try {
    return await Promise.race([work(goOn, ending.signal), silence]);
  } finally {
    clearTimeout(timer);
  }
}

/** Reads an answer and calls `goOn` for each part that arrives: on a slow line a long list may take minutes. */
export async function readSteadily({ body }: Response, goOn = () => {}): Promise<string> {
  const reader = body?.pipeThrough(new TextDecoderStream()).getReader();
  let text = "";
  for (let part = await reader?.read(); part?.value !== undefined; part = await reader?.read()) {
    goOn();
    text += part.value;
  }
  return text;
}
