import { ThemeManager } from "@kit/foundation/theme/theme";
import { render, screen } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { ProviderLoginScreen } from "./ProviderLoginScreen";

afterEach(() => vi.unstubAllGlobals());

it("is light in a dark page, but for what the page itself shows meanwhile", () => {
  vi.stubGlobal("innerWidth", 420);
  const themeOf = (text: string) => screen.getByText(text).closest<HTMLElement>("[data-theme]")?.dataset.theme;
  const page = (isFederatedSignInProgress: boolean) => (
    <ThemeManager defaultColor="dark">
      <ProviderLoginScreen
        isFederatedSignInProgress={isFederatedSignInProgress}
        setFederatedSignInProgress={() => {}}
        setCurrentView={() => {}}
      />
    </ThemeManager>
  );
  const { rerender } = render(page(false));
  expect(themeOf("Sign in with Microsoft")).toBe("light");
  rerender(page(true));
  expect(themeOf("Logging in with provider...")).toBe("dark");
});
