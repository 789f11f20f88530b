import { EventEmitter } from "node:events";
import type { IpcRenderer } from "electron";
import { expect, it, vi } from "vitest";
import { createDesktopBridge } from "./desktopBridge";

it("fails with the words of the desktop process alone", async () => {
  const failure = new Error("Error invoking remote method 'login': Error: Authentication service not ready.");
  const bridge = createDesktopBridge({ invoke: () => Promise.reject(failure) } as unknown as IpcRenderer);
  await expect(bridge.login()).rejects.toThrow(/^Authentication service not ready\.$/);
});

it("adds a listener at each call, removes one by its own remover and all by their channel", () => {
  const ipc = new EventEmitter();
  const bridge = createDesktopBridge(ipc as unknown as IpcRenderer);
  const [first, second] = [vi.fn(), vi.fn()];
  const removeFirst = bridge.onNavigate(first);
  bridge.onNavigate(second);
  bridge.on("navigate", second);

  ipc.emit("navigate", { sender: "hidden from the page" }, "/profile");
  expect(first.mock.calls).toEqual([["/profile"]]);
  expect(second.mock.calls).toEqual([["/profile"], ["/profile"]]);

  removeFirst();
  ipc.emit("navigate", {}, "/chat");
  bridge.removeAllListeners("navigate");
  ipc.emit("navigate", {}, "/agents");
  expect(first).toHaveBeenCalledTimes(1);
  expect(second).toHaveBeenCalledTimes(4);
});
