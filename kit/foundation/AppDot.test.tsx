import { render } from "@testing-library/react";
import { expect, it } from "vitest";
import { AppDot } from "./AppDot";

it.each([
  { forcedValue: 0.329, colour: "var(--red)" },
  { forcedValue: 0.5, colour: "var(--orangeBtnColor)" },
  { forcedValue: 1, colour: "var(--green)" },
  { count: 3, completedCount: 1, colour: "var(--orangeBtnColor)" },
  { count: 2, completedCount: 3, colour: "" },
  { count: 2, colour: "" },
  { forcedValue: 0, count: 4, completedCount: 4, colour: "var(--green)" },
  { count: 0, colour: undefined },
])("$forcedValue, $completedCount of $count is '$colour'", ({ colour, ...props }) => {
  const { container } = render(<AppDot {...props} />);
  expect((container.firstElementChild as HTMLElement | null)?.style.backgroundColor).toBe(colour);
});
