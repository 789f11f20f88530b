import type { AuthenticityRequest } from "@page/documents/DocumentEditor";
import { FrameStage } from "@page/frame/testing/FrameStage";
import { renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { useAuthenticityCheck } from "./useAuthenticityCheck";

const text = (words: string) => [{ type: "paragraph", children: [{ text: words }] }];

it("sends the text of the open document alone", () => {
  vi.useFakeTimers();
  const fakeCheckMethod = vi.fn(async (_request: AuthenticityRequest) => undefined);
  const options = { isAGCEnabled: true, fakeCheckMethod } as never;
  const { rerender } = renderHook(({ words, isOpen }) => useAuthenticityCheck(options, text(words), isOpen), {
    initialProps: { words: "Of the last visit", isOpen: false },
    wrapper: ({ children }) => (
      <FrameStage user={{ id: "u" }} state={{}}>
        {children}
      </FrameStage>
    ),
  });
  vi.advanceTimersByTime(2000);
  rerender({ words: "Left at once", isOpen: true });
  rerender({ words: "Left at once", isOpen: false });
  vi.advanceTimersByTime(2000);
  rerender({ words: "Open", isOpen: true });
  vi.advanceTimersByTime(2000);
  expect(fakeCheckMethod.mock.calls.map(([{ contents }]) => contents[0]?.text)).toEqual(["Open\n"]);
  vi.useRealTimers();
});
