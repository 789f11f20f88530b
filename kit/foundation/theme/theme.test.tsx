import { act, render } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { type ThemeHandle, ThemeManager, useTheme } from "./theme";

let theme: ThemeHandle;
function Reader() {
  theme = useTheme();
  return null;
}

it.each([
  { wanted: "light", mode: "light", ground: "#ffffff" },
  { wanted: "blue", mode: "blue", ground: "#090d15" },
  { wanted: "dark", mode: "dark", ground: "rgba(32,32,33,1)" },
  { wanted: "Light", mode: "dark", ground: "rgba(32,32,33,1)" },
  { wanted: undefined, mode: "dark", ground: "rgba(32,32,33,1)" },
])("$wanted selects $mode, for components and style sheets", ({ wanted, mode, ground }) => {
  const { unmount } = render(
    <ThemeManager defaultColor="blue">
      <Reader />
    </ThemeManager>,
  );
  act(() => theme.setMode(wanted));
  const { style, dataset } = document.documentElement;
  expect([theme.mode, dataset.theme]).toEqual([mode, mode]);
  expect([theme.currentTheme.theme.backgroundColor, style.getPropertyValue("--backgroundColor")]).toEqual([
    ground,
    ground,
  ]);
  unmount();
});

it("stays light outside a manager", () => {
  const log = vi.spyOn(console, "log").mockImplementation(() => {});
  render(<Reader />);
  act(() => theme.setMode("dark"));
  expect([theme.mode, log.mock.calls]).toEqual(["light", [["Theme changeddark"]]]);
});
