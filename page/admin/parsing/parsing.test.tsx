import { registerPageTexts } from "@page/state/texts/registerPageTexts";
import { fireEvent, render, screen, within } from "@testing-library/react";
import { beforeAll, expect, it } from "vitest";
import { Answerer, Generator, Parsing } from "./parsing.gallery";

beforeAll(registerPageTexts);

const limitsOf = (label: string) => {
  const row = screen.getByText(label).parentElement?.parentElement as HTMLElement;
  fireEvent.click(within(row).getByRole("button", { name: /^Edit/ }));
  const slider = screen.getByRole<HTMLInputElement>("slider");
  const limits = [slider.min, slider.max, slider.step, slider.value].map(Number);
  fireEvent.click(screen.getByRole("button", { name: "Cancel" }));
  return limits;
};

it("changes one field of the record that holds it", () => {
  render(<Parsing />);
  const [self, split] = ["Implicit self", "Sentence splitting"].map((name) => screen.getByRole("switch", { name }));
  fireEvent.click(self as HTMLElement);
  fireEvent.click(split as HTMLElement);
  expect([self, split].map((row) => row?.getAttribute("aria-checked"))).toEqual(["true", "true"]);
  const languages = screen.getByRole<HTMLSelectElement>("combobox", { name: "Reply language" });
  expect([...languages.options].map(({ text }) => text)).toEqual(["Default to question language", "Swedish"]);
});

it("lets the answerer and the generator write within limits of their own", () => {
  const { unmount } = render(<Answerer />);
  expect(limitsOf("Max tokens").slice(0, 3)).toEqual([50, 400, 5]);
  expect(limitsOf("Max questions (batch only)")).toEqual([1, 25, 1, 12]);
  expect(limitsOf("Doc TopK")).toEqual([1, 10, 1, 4]);
  unmount();
  render(<Generator />);
  expect(limitsOf("Max tokens").slice(0, 3)).toEqual([300, 4000, 50]);
  expect(limitsOf("TopK")).toEqual([1, 20, 1, 5]);
});
