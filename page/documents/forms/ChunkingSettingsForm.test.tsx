import { fireEvent, render, screen, waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { ChunkingSettingsForm } from "./ChunkingSettingsForm";

const initialValues = {
  maxChunkWords: 400,
  maxOverlapSentences: 0,
  chunkingStrategy: "keywords",
  imageExtractionStrategy: "brute",
  minImageWidth: 300,
  minImageHeight: 300,
  aspectRatioMin: 0.5,
  aspectRatioMax: 6,
} as const;

it("hands over all values, and none while one is out of its range", async () => {
  const onSubmit = vi.fn();
  const { rerender } = render(
    <ChunkingSettingsForm initialValues={{ ...initialValues, maxChunkWords: 150 }} onSubmit={onSubmit} />,
  );
  const chooseStrategy = () => fireEvent.change(screen.getByRole("combobox"), { target: { value: "1" } });
  chooseStrategy();
  fireEvent.click(screen.getByText("Save"));
  await screen.findByText(/must be greater than or equal to 200/);
  expect(onSubmit).not.toHaveBeenCalled();

  rerender(<ChunkingSettingsForm initialValues={initialValues} onSubmit={onSubmit} />);
  fireEvent.click(screen.getByText("Save"));
  await waitFor(() => expect(onSubmit).toHaveBeenCalledWith({ ...initialValues, chunkingStrategy: "summary" }));
});
