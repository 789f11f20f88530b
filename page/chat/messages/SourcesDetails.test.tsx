import type { SourcesSelection } from "@kit/chat/answerDetails";
import { AppProvider } from "@kit/foundation/appState";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import { NerChipsList } from "@page/documents/chunks/NerChipsList";
import { type AppState, appStateReducer, initialAppState } from "@page/state/AppState";
import { fireEvent, render, screen } from "@testing-library/react";
import type { ReactNode } from "react";
import { expect, it, vi } from "vitest";
import { SourcesDetails } from "./SourcesDetails";

const workspace = {
  ...initialAppState,
  activeWorkspaceID: "w1",
  workspaces: [{ id: "w1" }],
  aiEntitiesConfig: [{ id: "e1", type: "ner", label: "Person", emoji: "🧑" }],
} as AppState;

const InWorkspace = ({ children }: { children: ReactNode }) => (
  <AppProvider initialState={workspace} appReducer={appStateReducer}>
    {children}
  </AppProvider>
);

const show = (selectedSources: Partial<SourcesSelection>) =>
  render(<SourcesDetails selectedSources={selectedSources} />, { wrapper: InWorkspace });

const sections = () =>
  screen
    .getAllByRole("button")
    .map((button) => button.textContent)
    .filter((title) => /\(\d+\)$/.test(title ?? ""));

it("counts what an answer drew on, by kind", async () => {
  show({
    docs: [{ id: "c1", type: "web" }],
    webPages: [
      { vq_type: "news", title: "Longer returns" },
      { vq_type: "images" },
      { vq_type: "search", title: "Tents" },
    ],
    fn: ["api", "db", "nextQuestion", "suggestion", "html", "unknown"].map((type) => ({ name: type, type })),
  });
  expect(sections()).toEqual([
    "Documentation (0)",
    "Webpages (2)",
    "API functions (1)",
    "Python functions (0)",
    "DB functions (1)",
    "Chat functions (2)",
    "HTML functions (1)",
  ]);
});

it("shows the documents as they are now, and which of them were removed", async () => {
  const chunk = {
    id: "r1",
    chunk_id: "7",
    title: "Returns",
    raw_text: "Within 30 days.",
    ners: [{ type: "person", value: "Ada" }],
  };
  const load = vi.spyOn(TrainingDataService, "getEmebddingById");
  load.mockImplementation(async (id) => (id === "7" ? { ok: true, data: { data: chunk } } : { ok: false, data: null }));
  show({ docs: [{ id: 7, scoring: 0.8734 }, { id: "gone" }, { id: "page", type: "web" }] });
  await screen.findByText("Accuracy - 87.34%");
  expect(load.mock.calls).toEqual([
    ["7", "w1"],
    ["gone", "w1"],
    ["page", "w1"],
  ]);
  expect(sections()[0]).toBe("Documentation (3)");
  expect(screen.getByText("🧑 person - Ada")).toBeDefined();
  expect(screen.getAllByText("Reference has been removed from Knowledge Hub")).toHaveLength(2);
});

it("does not call documents removed that can't be read, and reads them again on request", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const load = vi.spyOn(TrainingDataService, "getEmebddingById");
  load.mockResolvedValueOnce({ ok: false, data: null, problem: "network", originalError: new Error("offline") });
  show({ docs: [{ id: "c1" }] });
  await screen.findByText("The documents could not be loaded");
  load.mockResolvedValue({ ok: true, data: { data: { id: "r1", chunk_id: "c1", title: "Returns" } } });
  fireEvent.click(screen.getByText("Try again"));
  await screen.findByText("Returns");
  expect(sections()[0]).toBe("Documentation (1)");
});

it("folds a long list of entities", () => {
  const ners = Array.from({ length: 12 }, (_, n) => ({ type: "city", value: `no. ${n}` }));
  render(<NerChipsList ners={ners} />, { wrapper: InWorkspace });
  expect(screen.getAllByText(/^📋 city - /)).toHaveLength(10);
  fireEvent.click(screen.getByText("+2 - Show more"));
  expect(screen.getAllByText(/^📋 city - /)).toHaveLength(12);
  fireEvent.click(screen.getByText("Show less"));
  expect(screen.getAllByText(/^📋 city - /)).toHaveLength(10);
});
