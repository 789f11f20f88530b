import { afterEach, expect, it, vi } from "vitest";
import { listen } from "./eventHub";
import { watchExpiry } from "./watchExpiry";

afterEach(() => vi.useRealTimers());

it("tells listeners of the network until they stop", () => {
  const listener = vi.fn();
  const stop = listen("datastore", listener);
  dispatchEvent(new Event("offline"));
  dispatchEvent(new Event("online"));
  stop();
  dispatchEvent(new Event("offline"));
  expect(listener.mock.calls).toEqual([
    [{ event: "networkStatus", active: false }],
    [{ event: "networkStatus", active: true }],
  ]);
});

it("announces once that the newest token has expired", () => {
  vi.useFakeTimers();
  const listener = vi.fn();
  const stop = listen("auth", listener);
  const token = (lifetimeSeconds: number) =>
    `e30.${btoa(JSON.stringify({ exp: Date.now() / 1000 + lifetimeSeconds }))}.signature`;

  watchExpiry(token(60));
  watchExpiry(token(120));
  watchExpiry("no token");
  vi.advanceTimersByTime(119_000);
  expect(listener).not.toHaveBeenCalled();
  vi.advanceTimersByTime(10_000);
  expect(listener.mock.calls).toEqual([[{ event: "tokenExpired" }]]);

  watchExpiry(token(-3600));
  vi.advanceTimersByTime(9_000);
  expect(listener).toHaveBeenCalledOnce();
  stop();
});
