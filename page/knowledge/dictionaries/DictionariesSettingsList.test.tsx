import { platform } from "@page/data/testing/platform";
import { mappingProblem, withEnglish } from "@page/documents/forms/DictionaryValues";
import { openPage } from "@page/frame/testing/openPage";
import { workspaceIds } from "@platform/seed/ids";
import { fireEvent, screen, waitFor, within } from "@testing-library/react";
import { expect, it } from "vitest";

const language = (name: string) => screen.getByRole<HTMLSelectElement>("combobox", { name: new RegExp(`^${name}`) });
const shownLanguage = (name: string) => language(name).selectedOptions[0].text;
function choose(name: string, option: string) {
  const index = [...language(name).options].findIndex(({ text }) => text === option);
  fireEvent.change(language(name), { target: { value: language(name).options[index].value } });
}

it("keeps English on one side, and the words after a refusal or a failure", async () => {
  await openPage({ as: "engineer", address: `/workspaces/${workspaceIds.support}/settings/dictionary` });
  fireEvent.click(await screen.findByText("Create"));
  const dialog = within(await screen.findByRole("dialog"));
  const fill = (placeholder: string, text: string) =>
    fireEvent.change(dialog.getByPlaceholderText(placeholder), { target: { value: text } });
  await waitFor(() => expect(shownLanguage("Source language")).toBe("English"));
  fill("Source text", "tent peg");
  fill("Target text", "Peg made of steel");
  fireEvent.click(dialog.getByText("Create"));
  await screen.findByText("You cannot include an entire word both in the source and target text");

  choose("Target language", "German");
  choose("Source language", "Swedish");
  expect(shownLanguage("Target language")).toBe("English");
  fill("Target text", "a peg for a tent");
  fireEvent.click(dialog.getByText("Create"));
  await dialog.findByText("Must be no more than 4 words");
  fill("Target text", "Hering");
  await platform.disturb("createDictionaryItem", { effect: "fail", times: 1 });
  fireEvent.click(dialog.getByText("Create"));
  await screen.findByText("Dictionary item could not be saved");
  fireEvent.click(dialog.getByText("Create"));
  await screen.findByText("Dictionary item saved successfully");
  await waitFor(() => expect(screen.queryByRole("dialog")).toBeNull());

  fireEvent.change(screen.getByPlaceholderText("Target text"), { target: { value: "HER" } });
  expect(screen.getAllByRole("row")).toHaveLength(2);
  fireEvent.change(screen.getByPlaceholderText("Source text"), { target: { value: "line" } });
  screen.getByText("Nothing to show here yet...");
});

it.each([
  ["de", "de", "a", "b", "inconsistent_language_mapping"],
  ["en", "en", "Big tent", "tent peg", "en_language_mapping"],
  ["en", "en", "a  b", "c  d", undefined],
  ["de", "sv", "a", "b", "en_language_not_found_mapping"],
  ["de", "en", "a", "a", undefined],
])("judges %s to %s, %j to %j", (sourceLanguage, targetLanguage, sourceText, targetText, problem) =>
  expect(mappingProblem({ sourceLanguage, targetLanguage, sourceText, targetText })).toBe(problem),
);

it("begins in English where neither side is", () =>
  expect(withEnglish({ sourceLanguage: "de", targetLanguage: "sv" })).toEqual({
    sourceLanguage: "en",
    targetLanguage: "en",
  }));
