/*
 * Checks which tab is selected, which callbacks tell of it and which label is drawn. The tests
 * press tabs or pass new properties, then compare the whole list of calls, so that a report too
 * many fails as well as a missing one. The routes end with a disabled tab, at index 2.
 */
import { act, fireEvent, render, screen } from "@testing-library/react";
import { StrictMode } from "react";
import { expect, it, vi } from "vitest";
import { AppTab } from "./AppTab";

const routes = [
  { key: "usage", title: "Usage of the workspace", shortTitle: "Usage" },
  { key: "cost", title: "Cost" },
  { key: "plan", title: "Plan", disabled: true },
];
const renderSceneObject = { usage: () => "used", cost: () => "spent", plan: () => "planned" };

/**
 * The width has to be set before the event, because listeners read it when the event arrives.
 * `act` lets React finish drawing before the next check.
 */
function resizeTo(width: number) {
  window.innerWidth = width;
  act(() => void window.dispatchEvent(new Event("resize")));
}

it("selects by press and by a new initial index, never a disabled tab", () => {
  const onTabChange = vi.fn();
  const onRouteDisabledPress = vi.fn();
  const tabs = (initialIndex: number) => (
    <StrictMode>
      <AppTab {...{ routes, renderSceneObject, initialIndex, onTabChange, onRouteDisabledPress }} />
    </StrictMode>
  );
  const { rerender } = render(tabs(0));
  // The name is the full title, since `aria-labelledby` takes precedence over `aria-label`.
  const pressTab = (title: string) => fireEvent.click(screen.getByRole("tab", { name: title }));
  pressTab("Plan");
  // This tab is selected already, so the press reports nothing.
  pressTab("Usage of the workspace");
  expect(onRouteDisabledPress.mock.calls).toEqual([[routes[2]]]);
  expect(onTabChange).not.toHaveBeenCalled();
  pressTab("Cost");
  expect(screen.getByRole("tabpanel").textContent).toBe("spent");
  // An initial index is taken over without a look at `disabled`, so the third tab gets selected
  // and reported, although a press couldn't select it.
  rerender(tabs(2));
  expect(onTabChange.mock.calls).toEqual([[routes[1]], [routes[2]]]);
});

it("tells of the first press also when its tabs came late, and of presses on a disabled tab that is selected", () => {
  const onTabChange = vi.fn();
  const onRouteDisabledPress = vi.fn();
  const tabs = (known: typeof routes) => (
    <AppTab routes={known} initialIndex={2} {...{ renderSceneObject, onTabChange, onRouteDisabledPress }} />
  );
  // Without routes nothing is recorded as shown. The drawing that brings them then counts as the
  // first and isn't reported, which leaves one call for the press on Cost.
  const { rerender } = render(tabs([]));
  rerender(tabs(routes));
  fireEvent.click(screen.getByRole("tab", { name: "Plan" }));
  expect(onRouteDisabledPress.mock.calls).toEqual([[routes[2]]]);
  fireEvent.click(screen.getByRole("tab", { name: "Cost" }));
  expect(onTabChange.mock.calls).toEqual([[routes[1]]]);
});

it("shortens its titles at 768 pixels", () => {
  // The limit itself counts as narrow: 769 shows full titles, 768 short ones.
  resizeTo(769);
  render(<AppTab routes={routes} renderSceneObject={renderSceneObject} />);
  expect(screen.queryByText("Usage")).toBeNull();
  resizeTo(768);
  expect(screen.getByText("Usage")).toBeDefined();
  // Cost has no short title and falls back to its full one.
  expect(screen.getByText("Cost")).toBeDefined();
});
