import { ThemeManager } from "@kit/foundation/theme/theme";
import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import { act, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { ProviderLoginScreen } from "./ProviderLoginScreen";

afterEach(() => void vi.useRealTimers());

const actions = { setFederatedSignInProgress() {}, setCurrentView() {} };

it("is light in a dark page, but for what the page itself shows meanwhile", () => {
  vi.stubGlobal("innerWidth", 420);
  const themeOf = (text: string) => screen.getByText(text).closest<HTMLElement>("[data-theme]")?.dataset.theme;
  const page = (isFederatedSignInProgress: boolean) => (
    <ThemeManager defaultColor="dark">
      <ProviderLoginScreen isFederatedSignInProgress={isFederatedSignInProgress} {...actions} />
    </ThemeManager>
  );
  const { rerender } = render(page(false));
  expect(themeOf("Sign in with Microsoft")).toBe("light");
  rerender(page(true));
  expect(themeOf("Logging in with provider...")).toBe("dark");
});

it("lets people try again when their sign-in has got no answer for a minute", async () => {
  vi.useFakeTimers();
  vi.stubGlobal("fetch", () => new Promise(() => {}));
  render(<ProviderLoginScreen isFederatedSignInProgress={false} {...actions} />, { wrapper: ToastProvider });
  const signIn = () => screen.getByRole<HTMLButtonElement>("button", { name: "Sign in" });
  fireEvent.click(signIn());
  fireEvent.change(screen.getByPlaceholderText("Email"), { target: { value: "mia@northwind.example" } });
  fireEvent.change(screen.getByPlaceholderText("Password"), { target: { value: "Velquora-1" } });
  await act(async () => void fireEvent.click(signIn()));
  expect(signIn().disabled).toBe(true);
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  screen.getByText(/The sign-in service can't be reached/);
  expect(signIn().disabled).toBe(false);
});
