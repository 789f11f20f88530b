/*
 * Renders the header and checks it through what a user can find and press: the export, the running
 * step, the artifacts and the document icon. The browser functions that would save a file or open
 * a window are replaced, so the tests can inspect what reaches them.
 */
import type { Agent } from "@page/data/model/agents";
import { fireEvent, render, screen, waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { ChatHeader, type ChatHeaderProps } from "./ChatHeader";

/**
 * The planner mode is needed for the step number to appear.
 */
const planner = { id: "p", label: "Case planner", mode: "planner", workspaceID: "w" } as Agent;

/**
 * Returns a function that renders again with changed props. Changes are laid over the props of the
 * first call and don't add up from one call to the next.
 */
function open(props: Partial<ChatHeaderProps> = {}) {
  const view = (more: Partial<ChatHeaderProps> = {}) => (
    <ChatHeader
      chatId="c1"
      chatObject={{ name: "Tent" }}
      primaryAgent={planner}
      messages={[]}
      S3downloadUrlRequest={({ filename }) => ({ url: `https://files.example/${filename}` })}
      {...props}
      {...more}
    />
  );
  const { rerender } = render(view());
  return (more: Partial<ChatHeaderProps>) => rerender(view(more));
}

it("exports the conversation without diagrams and pictures", async () => {
  const saved: Blob[] = [];
  // push returns the new length, so the first address is "blob:1" and the blob itself is kept for
  // reading.
  vi.spyOn(URL, "createObjectURL").mockImplementation((blob) => `blob:${saved.push(blob as Blob)}`);
  const downloads: string[] = [];
  // A regular function is needed here, because an arrow function would not receive the clicked
  // link as `this`.
  vi.spyOn(HTMLAnchorElement.prototype, "click").mockImplementation(function (this: HTMLAnchorElement) {
    downloads.push(this.download);
  });
  const change = open();
  // Without messages the same icon is named "Empty Chat", so no button has this name yet.
  expect(screen.queryByRole("button", { name: "Export Chat" })).toBeNull();

  // The diagram block vanishes, the picture becomes "[image]" and the inline code stays.
  const text = "Look:\n```mermaid\npie\n```\nand ![vq_image](https://a/b.png) `x`";
  change({ messages: [{ _id: "1", text, createdAt: 5, user: { name: "assistant" } }] });
  fireEvent.click(screen.getByRole("button", { name: "Export Chat" }));
  expect(downloads).toEqual(["c1-messages-export.txt"]);
  const reader = new FileReader();
  reader.readAsText(saved[0]);
  // The reader works asynchronously, and its result is null until it has finished.
  await waitFor(() => expect(reader.result).not.toBeNull());
  expect(JSON.parse(String(reader.result))).toEqual([
    { id: "1", user: { name: "assistant" }, text: "Look:\n\nand ![image] `x`", createdAt: 5 },
  ]);
});

it("shows the step while the plan runs, and opens what it has made", async () => {
  const openWindow = vi.fn();
  vi.stubGlobal("open", openWindow);
  const artifact = { description_from_step_definition: "A letter", file_type: "file" } as const;
  // The second key has no extension, so the list must also cope with a file whose type is unknown.
  const change = open({
    activeStep: 2,
    totalSteps: 5,
    planningExecution: "plan_execution_in_progress",
    planArtifacts: [
      { ...artifact, file_key: "w/out/letter.docx" },
      { ...artifact, file_key: "w/out/plan" },
    ],
  });
  expect(screen.getByText("2")).toBeDefined();
  fireEvent.click(screen.getByRole("button", { name: "Show artifacts" }));
  fireEvent.click(await screen.findByText(/File name: letter.docx\s+Step definition: A letter/));
  // The window opens only after the address has been awaited, so the call can't be expected right
  // after the click.
  await waitFor(() =>
    expect(openWindow).toHaveBeenCalledExactlyOnceWith("https://files.example/w/out/letter.docx", "_blank", "noopener"),
  );
  change({ planningExecution: "step_requires_approval" });
  expect(screen.queryByText("2")).toBeNull();
});

// A document without a title counts as inaccessible, just like one that isn't in the list.
it.each([
  { documents: [{ id: 7, title: "Returns" }], access: "Access to document" },
  { documents: [{ id: 7, title: "" }], access: "No access to document" },
  { documents: [], access: "No access to document" },
])("tells '$access' with $documents", ({ documents, access }) => {
  open({ fixedDocumentId: "7", documents });
  expect(screen.getByRole("img", { name: access })).toBeDefined();
});
