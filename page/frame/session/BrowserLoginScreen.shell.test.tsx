import { act, fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { BrowserLoginScreen } from "./BrowserLoginScreen";

it("lets people start again who have closed the browser instead of signing in", async () => {
  vi.useFakeTimers();
  const login = vi.fn(async () => {});
  globalThis.desktopBridge = { login, onLoginFailure() {} } as never;
  render(<BrowserLoginScreen />);
  const press = () => act(async () => void fireEvent.click(screen.getByRole("button")));
  await press();
  await press();
  expect(login).toHaveBeenCalledTimes(1);
  screen.getByText("Waiting for browser login completion...");

  await act(() => vi.advanceTimersByTimeAsync(10_000));
  await press();
  await press();
  expect(login).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});
