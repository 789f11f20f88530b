/*
 * Checks how AppText finds its translation, handles presses and types a text out. The language and
 * the registered texts live outside the components, so hooks set them up before each test and
 * return to English afterwards.
 */
import { Assets } from "@kit/foundation/Assets";
import { act, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { AppText } from "./AppText";
import { changeLanguage, registerTexts } from "./translation";

beforeEach(() => {
  // The English text differs from its key, so a translated text can be told from an untouched one.
  // The empty text must count as a translation, not as a missing one.
  registerTexts("en", { Training: "Finetuning", silence: "" });
  registerTexts("it", { Training: "Allenamento" });
});
afterEach(() => act(() => changeLanguage("en")));

// "constructor" is a name that plain objects inherit, so a careless lookup would find a function.
// In the array, the first key has no text and the second is used.
it.each([
  { children: "Training", shown: "Finetuning" },
  { children: "Training", preventTranslation: true, shown: "Training" },
  { children: "constructor", shown: "constructor" },
  { children: ["No such key", "Training"], shown: "Finetuning" },
  { children: "silence", shown: "" },
])("shows $children as '$shown'", ({ shown, ...props }) => {
  const { container } = render(<AppText {...props} />);
  expect(container.textContent).toBe(shown);
});

it("follows a change of language, and falls back to English", () => {
  render(<AppText>Training</AppText>);
  act(() => changeLanguage("it"));
  expect(screen.getByText("Allenamento")).toBeDefined();
  // No texts are registered for "nl" here, so the English one appears.
  act(() => changeLanguage("nl"));
  expect(screen.getByText("Finetuning")).toBeDefined();
});

it("is pressed by pointer and keyboard, and leaves its icon's press to the icon", () => {
  const presses: string[] = [];
  render(
    <AppText
      isClickable
      onPress={() => presses.push("row")}
      rightIcon={Assets.icons.close}
      accessibilityLabel="Remove"
      onRightIconPress={() => presses.push("icon")}
    >
      Row
    </AppText>,
  );
  const [row, icon] = screen.getAllByRole("button", { name: "Remove" });
  fireEvent.click(row as HTMLElement);
  fireEvent.keyDown(row as HTMLElement, { key: "Enter" });
  fireEvent.click(icon as HTMLElement);
  // The last click adds only "icon": it must not reach the row around it.
  expect(presses).toEqual(["row", "row", "icon"]);
});

describe("typing effect", () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  it("types the first text out and shows later ones at once", () => {
    const { container, rerender } = render(<AppText showTypingEffect>Hello</AppText>);
    // Two letters after 120 ms and all five after 300 ms fit a pace of 60 ms a letter.
    act(() => void vi.advanceTimersByTime(120));
    expect(container.textContent).toBe("He");
    act(() => void vi.advanceTimersByTime(180));
    expect(container.textContent).toBe("Hello");
    rerender(<AppText showTypingEffect>Goodbye</AppText>);
    expect(container.textContent).toBe("Goodbye");
  });
});
