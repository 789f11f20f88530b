import { act, renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { NotificationProvider, useNotification } from "./NotificationProvider";

/** Provides the browser's notifications, which jsdom lacks. */
function start(permission: NotificationPermission) {
  const shown: (NotificationOptions & { title: string; onclick?: () => void })[] = [];
  class BrowserNotification {
    static permission = permission;
    static requestPermission = async () => permission;
    close = vi.fn();
    constructor(title: string, options: NotificationOptions) {
      shown.push(Object.assign(this, options, { title }));
    }
  }
  vi.stubGlobal("Notification", BrowserNotification);
  const { result } = renderHook(useNotification, { wrapper: NotificationProvider });
  return { handle: result, shown };
}

it("sends nothing that the user has not allowed", async () => {
  const { handle, shown } = start("denied");
  expect(await act(() => handle.current.requestPermission())).toBe(false);
  act(() => handle.current.sendNotification("Ready"));
  expect(handle.current.error).toBe("Notification permission not granted");
  expect(shown).toEqual([]);
});

it("brings the page forward when a notification is pressed", async () => {
  const { handle, shown } = start("granted");
  const [focus, onClick] = [vi.fn(), vi.fn()];
  vi.stubGlobal("focus", focus);
  handle.current.sendNotification("Ready", { onClick });
  expect(shown[0]).toMatchObject({ title: "Ready", body: "", tag: "default" });
  shown[0]?.onclick?.();
  expect(focus).toHaveBeenCalled();
  expect(onClick).toHaveBeenCalled();
});
