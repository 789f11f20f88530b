import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import { fireEvent, render, screen } from "@testing-library/react";
import { afterAll, afterEach, beforeAll, expect, it, vi } from "vitest";
import { CopyableValueField } from "./CopyableValueField";

const writeText = vi.fn<(text: string) => Promise<void>>();
beforeAll(() => void Object.defineProperty(navigator, "clipboard", { configurable: true, value: { writeText } }));
afterAll(() => void Reflect.deleteProperty(navigator, "clipboard"));
afterEach(() => void writeText.mockReset());

function pressCopy(value?: string) {
  render(
    <ToastProvider>
      <CopyableValueField value={value} hideShowIcon />
    </ToastProvider>,
  );
  fireEvent.click(screen.getByRole("button", { name: "Copy" }));
}

it.each([
  { value: "vq_1f2e", copied: "vq_1f2e" },
  { value: undefined, copied: "" },
])("copies $value as '$copied' and says so", async ({ value, copied }) => {
  writeText.mockResolvedValue();
  pressCopy(value);
  expect(await screen.findByRole("status")).toBeDefined();
  expect(writeText).toHaveBeenCalledExactlyOnceWith(copied);
});

it("reports no success when the clipboard refuses", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  writeText.mockRejectedValue(new Error("Document is not focused"));
  pressCopy("vq_1f2e");
  expect((await screen.findByRole("alert")).textContent).toBe("The text could not be copied");
  expect(screen.queryByRole("status")).toBeNull();
});
