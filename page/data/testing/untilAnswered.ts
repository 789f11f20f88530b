import { act } from "@testing-library/react";
import { onTestFinished, vi } from "vitest";

const { fetch } = globalThis;
const unanswered = new Set<Promise<unknown>>();
const holds = new Map<string[], () => Promise<void>>();

globalThis.fetch = async (address, options) => {
  const request = `${address} ${options?.body}`;
  // The test's own requests to the platform always get through.
  const isOfPage = !request.includes("/control");
  for (const [texts, hold] of holds) if (isOfPage && texts.every((text) => request.includes(text))) await hold();
  const answer = fetch(address, options);
  const end = answer
    .then((response) => response.clone().arrayBuffer())
    .catch(() => {})
    .finally(() => unanswered.delete(end));
  unanswered.add(end);
  return answer;
};

/**
 * Waits until the page has all answers and parts, and shows what follows from them. Afterwards a test can state that
 * nothing else has come. Requests that `holdBack` holds don't count, those that the platform delays do.
 */
export async function untilAnswered() {
  do {
    await act(async () => {
      await Promise.all(unanswered);
      await vi.dynamicImportSettled();
    });
  } while (unanswered.size > 0);
}

/**
 * Holds back the page's requests whose address and body contain all these texts. `isHeld` resolves once there is one.
 * `send` waits for this, sends them, and resolves when the page shows what follows from the answers.
 */
export function holdBack(...texts: string[]) {
  let begin = () => {};
  let end = () => {};
  const isHeld = new Promise<void>((resolve) => {
    begin = resolve;
  });
  const isOver = new Promise<void>((resolve) => {
    end = resolve;
  });
  holds.set(texts, () => {
    begin();
    return isOver;
  });
  function letThrough() {
    holds.delete(texts);
    end();
  }
  onTestFinished(letThrough);
  return {
    isHeld,
    async send() {
      await isHeld;
      letThrough();
      await untilAnswered();
    },
  };
}
