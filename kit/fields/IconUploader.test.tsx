/*
 * Checks which files the uploader hands to its caller, and when the picture can be removed. The
 * file dialog is skipped by firing the change event on the hidden input.
 */
import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { IconUploader } from "./IconUploader";

/**
 * The size is what counts here, so the content is just zeros.
 */
const fileOf = (bytes: number) => new File([new Uint8Array(bytes)], "logo.png", { type: "image/png" });

/**
 * Renders a new uploader, picks the files and returns the spy.
 */
function pick(...files: File[]) {
  const onFileSelection = vi.fn();
  const { container } = render(
    <ToastProvider>
      <IconUploader onFileSelection={onFileSelection} />
    </ToastProvider>,
  );
  fireEvent.change(container.querySelector("input") as HTMLInputElement, { target: { files } });
  return onFileSelection;
}

it("takes a picture of one megabyte and refuses a larger one with a reason", () => {
  // Exactly 1024 * 1024 bytes, the largest size that passes. One byte more is refused below.
  const file = fileOf(1048576);
  expect(pick(file)).toHaveBeenCalledExactlyOnceWith(file);
  // Must come before the second pick, whose message would be found in the same document.
  expect(screen.queryByRole("alert")).toBeNull();
  expect(pick(fileOf(1048577))).not.toHaveBeenCalled();
  expect(screen.getByRole("alert").textContent).toContain("File size exceeds 1MB");
});

// With no files the input still fires a change, but its list is empty.
it("changes nothing when no file was picked", () => {
  expect(pick()).not.toHaveBeenCalled();
});

it("removes the picture, unless it is disabled", () => {
  const onFileSelection = vi.fn();
  const { rerender } = render(<IconUploader imagePath="logo.png" onFileSelection={onFileSelection} />);
  fireEvent.click(screen.getByRole("button", { name: "Remove the picture" }));
  expect(onFileSelection).toHaveBeenCalledExactlyOnceWith(null);
  rerender(<IconUploader imagePath="logo.png" disabled />);
  expect(screen.queryByRole("button", { name: "Remove the picture" })).toBeNull();
});
