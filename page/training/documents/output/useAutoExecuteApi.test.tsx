/*
 * Tests the delayed check of a text with fake timers and a mocked API method. open renders the
 * hook inside a frame with a user and a workspace, and after applies a change and lets time pass.
 * The tests then count the calls and compare the results.
 */
import { FrameStage } from "@page/frame/testing/FrameStage";
import { act, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { useAutoExecuteApi } from "./useAutoExecuteApi";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const text = (words: string) => [{ type: "paragraph", children: [{ text: words }] }];
const workspaces = [{ id: "w", workspaceToken: "key" }] as never;
/**
 * Differs from the fake probability of 0 that is expected before the first check, so the two
 * results can be told apart.
 */
const found = { contents: [{ output: { fake_probability: 0.4, real_probability: 0.6 } }] };

function open(options = {}) {
  const apiMethod = vi.fn(async () => ({ ok: true, data: found }));
  // The options come last so that a case can override a default, even with undefined, as the one
  // without a scope does.
  const { result } = renderHook(
    () => useAutoExecuteApi({ apiMethod, initialValue: text(""), scope: "fakeContentCheck", ...options }),
    {
      wrapper: ({ children }) => (
        <FrameStage user={{ id: "u" }} state={{ workspaces, activeWorkspaceID: "w" }}>
          {children}
        </FrameStage>
      ),
    },
  );
  // current is a function because result.current is replaced on each render; a stored value would
  // go stale.
  return { apiMethod, current: () => result.current, write: (words: string) => result.current.setValue(text(words)) };
}

async function after(seconds: number, change = () => {}) {
  // The change gets its own act, so that its effects have run before the clock moves.
  act(change);
  await act(() => vi.advanceTimersByTimeAsync(seconds * 1000));
}

it("checks a text once it has stood still, and again in another language", async () => {
  const { apiMethod, current, write } = open();
  await after(10);
  expect(apiMethod).not.toHaveBeenCalled();
  expect(current().autoExecuteAPIResult).toMatchObject({ contents: [{ output: { fake_probability: 0 } }] });

  // The second text arrives after 9 seconds and restarts the wait. "A te" is therefore never sent,
  // and "A tent" is sent within its own 10 seconds.
  await after(9, () => write("A te"));
  await after(10, () => write("A tent"));
  expect(apiMethod.mock.calls).toEqual([
    [{ contents: [{ text: "A tent\n", sourceLanguage: "def" }], token: "key", workspaceid: "w" }],
  ]);
  expect(current().autoExecuteAPIResult).toEqual(found);

  await after(5, () => current().setLanguage("de"));
  // Language change and checkNow together may add just one call, which makes two in all.
  await after(0, () => current().checkNow());
  expect(apiMethod).toHaveBeenCalledTimes(2);
  expect(apiMethod.mock.lastCall).toMatchObject([{ contents: [{ sourceLanguage: "de" }] }]);
});

it.each([
  { options: { isEnabled: false }, calls: 0 },
  { options: { scope: undefined }, calls: 0 },
  // The start value already uses up one of the skipped checks.
  { options: { executionSkipsForBooting: 2 }, calls: 1 },
])("with $options it checks $calls of two texts", async ({ options, calls }) => {
  const { apiMethod, write } = open(options);
  await after(10);
  // With two skips, the start value takes the first and "one" the second, so only "two" is
  // checked.
  for (const words of ["one", "two"]) await after(10, () => write(words));
  expect(apiMethod).toHaveBeenCalledTimes(calls);
});
