import { platform } from "@page/data/testing/platform";
import { openPage } from "@page/frame/testing/openPage";
import { workspaceIds } from "@platform/seed/ids";
import { fireEvent, screen, waitFor, within } from "@testing-library/react";
import { expect, it } from "vitest";

const address = `/workspaces/${workspaceIds.support}/settings/generator_settings`;
const type = (placeholder: string | RegExp, text: string) =>
  fireEvent.change(screen.getByPlaceholderText(placeholder), { target: { value: text } });

it("creates a prompt, refuses a second one of the same name, and keeps the words when the platform fails", async () => {
  await openPage({ as: "engineer", address });
  fireEvent.click(await screen.findByText("Create"));
  await screen.findByPlaceholderText("Prompt name");
  type("Prompt name", "Claims digest");
  type(/^Enter your prompt here/, "Sum up the claims of {}");
  await platform.disturb("createCustomPrompt", { effect: "fail", times: 1 });
  const save = within(screen.getByRole("dialog")).getByText("Create");
  fireEvent.click(save);
  await screen.findByText("Error while creating prompt");
  screen.getByDisplayValue("Sum up the claims of {}");
  fireEvent.click(save);
  await screen.findByText("Prompt created successfully");
  await waitFor(() => expect(screen.queryByRole("dialog")).toBeNull());
  screen.getByText("Claims digest");

  fireEvent.click(screen.getByText("Create"));
  await screen.findByPlaceholderText("Prompt name");
  type("Prompt name", "Claims-digest");
  type(/^Enter your prompt here/, "Another text");
  fireEvent.click(within(screen.getByRole("dialog")).getByText("Create"));
  await screen.findByText("A prompt with the same name already exists");
  screen.getByDisplayValue("Another text");
});
