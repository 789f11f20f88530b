import { act, renderHook } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { useFormMessages } from "./useFormMessages";

afterEach(() => {
  vi.useRealTimers();
  document.body.replaceChildren();
});

it("gives an embedded form one dialog for each time that the user is at work in it", () => {
  vi.useFakeTimers();
  const activation = { isActive: false };
  vi.stubGlobal("navigator", { userActivation: activation });
  const alert = vi.spyOn(window, "alert").mockReturnValue();
  const [frame, other] = [document.createElement("iframe"), document.createElement("iframe")];
  document.body.append(frame, other);
  renderHook(() => useFormMessages());

  const data = { vq_event_type: "form_submit", data: { size: "M" } };
  /** Sends many messages at once. Returns how many dialogs they open. */
  function flood(source: MessageEventSource | null = frame.contentWindow, sent: unknown = data) {
    alert.mockClear();
    for (let count = 0; count < 50; count += 1) dispatchEvent(new MessageEvent("message", { source, data: sent }));
    return alert.mock.calls.length;
  }
  const press = (pressed: HTMLElement) => {
    activation.isActive = true;
    pressed.focus();
  };
  const pause = () => {
    activation.isActive = false;
    act(() => vi.advanceTimersByTime(1000));
  };

  expect(flood()).toBe(0);
  press(other);
  expect(flood()).toBe(0);
  press(frame);
  expect(flood(window)).toBe(0);
  expect(flood(undefined, { vq_event_type: "form_submit" })).toBe(0);
  expect(flood()).toBe(1);
  expect(alert).toHaveBeenCalledWith(JSON.stringify(data));
  press(frame);
  expect(flood()).toBe(0);
  pause();
  expect(flood()).toBe(0);
  press(frame);
  expect(flood()).toBe(1);
});
