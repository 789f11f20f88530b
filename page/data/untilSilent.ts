import { isPersonAway } from "@page/session/pagePerson";

type Work<Result> = (goOn: () => void, signal: AbortSignal) => Promise<Result>;

/**
 * Runs `work` and fails when it makes no progress for a minute, because a request without an answer would never end.
 * `work` calls `goOn` whenever it has made progress, and stops when the signal is aborted.
 */
export async function untilSilent<Result>(work: Work<Result>, patienceMs = 60_000): Promise<Result> {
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

/**
 * The same for work that finds out whether a failed request was done after all. It gets only ten seconds, because the
 * user is still waiting to hear of the failure.
 */
export const checkBriefly = <Result>(work: Work<Result>) => untilSilent(work, 10_000);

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
