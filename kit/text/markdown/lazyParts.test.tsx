import { act, render } from "@testing-library/react";
import { afterAll, expect, it, vi } from "vitest";

afterAll(() => void vi.resetModules());

it("draws formulas anew whose library has come late", async () => {
  // Another test may have loaded it.
  vi.resetModules();
  const [{ maths }, { addMaths }, { default: MarkdownRenderer }] = await Promise.all([
    import("./lazyParts"),
    import("./mathsPlugin"),
    import("../MarkdownRenderer"),
  ]);
  maths.state("late");
  const { container } = render(<MarkdownRenderer markdownText="It is $a^2$." />);
  expect(container.textContent).toBe("It is $a^2$.\n");
  act(() => maths.state(addMaths));
  expect(container.querySelector(".katex")).not.toBeNull();
});
