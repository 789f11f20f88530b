import { expect, it } from "vitest";
import { colorWithAlpha } from "./colorWithAlpha";

it.each([
  ["#1db8c6", 0.1, "rgba(29, 184, 198, 0.1)"],
  ["#fA0", 0.5, "rgba(255, 170, 0, 0.5)"],
  ["#1db8c6", undefined, "rgb(29, 184, 198)"],
  ["rgba(1, 2, 3, 0.9)", 0.1, "rgba(1, 2, 3, 0.1)"],
  ["teal", 0.1, "teal"],
  [undefined, 0.1, undefined],
])("%s with the opacity %s is %s", (colour, alpha, result) => {
  expect(colorWithAlpha(colour, alpha)).toBe(result);
});
