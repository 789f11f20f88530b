import { act, renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { NotificationProvider, useNotification } from "./NotificationProvider";

it("hands title and body to the desktop process, without asking the user", async () => {
  const showNotification = vi.fn();
  Object.assign(globalThis, { desktopBridge: { showNotification } });
  const { result } = renderHook(useNotification, { wrapper: NotificationProvider });
  expect(await result.current.requestPermission()).toBe(true);
  result.current.sendNotification("Ready", { body: "The model can be used.", icon: "a.png" });
  expect(showNotification.mock.calls).toEqual([["Ready", "The model can be used."]]);

  showNotification.mockImplementation(() => {
    throw new Error("The desktop process is gone");
  });
  act(() => result.current.sendNotification("Ready"));
  expect(result.current.error).toMatch(/desktop notification/);
});
