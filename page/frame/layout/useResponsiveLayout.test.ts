import { act, renderHook } from "@testing-library/react";
import { expect, it } from "vitest";
import { useResponsiveLayout } from "./useResponsiveLayout";

it("indents from 888 pixels on", () => {
  const { result } = renderHook(useResponsiveLayout);
  const widen = (innerWidth: number) =>
    act(() => {
      Object.assign(window, { innerWidth });
      window.dispatchEvent(new Event("resize"));
    });
  widen(887);
  expect(result.current).toEqual({ isLargeScreen: false, marginLeftUnderAppExpander: 0 });
  widen(888);
  expect(result.current).toEqual({ isLargeScreen: true, marginLeftUnderAppExpander: 42 });
});
