import { inspect } from "node:util";
import { platform } from "@page/data/testing/platform";
import { openPage } from "@page/frame/testing/openPage";
import { workspaceIds } from "@platform/seed/ids";
import { fireEvent, screen, waitFor, within } from "@testing-library/react";
import { expect, it, vi } from "vitest";

const settingsOf = (workspaceID: string) => `/workspaces/${workspaceID}/settings/hostings`;
const open = () => openPage({ as: "engineer", address: settingsOf(workspaceIds.support) });

const dialog = () => within(screen.getByRole("dialog"));
const type = (label: string, text: string) =>
  fireEvent.change(dialog().getByLabelText(new RegExp(`^${label}`)), { target: { value: text } });
function choose(typeName: string) {
  const field = dialog().getByRole<HTMLSelectElement>("combobox", { name: /^Type/ });
  const index = [...field.options].findIndex(({ text }) => text === typeName);
  fireEvent.change(field, { target: { value: String(index) } });
}
const rowOf = (name: string) => within(screen.getByText(name).closest("tr") as HTMLElement);
async function pressInMenu(name: string, action: string) {
  fireEvent.click(rowOf(name).getByRole("button", { expanded: false }));
  fireEvent.click(await screen.findByText(action));
}

it("keeps the key with the secrets service alone", async () => {
  const log = vi.spyOn(console, "error").mockReturnValue();
  await open();
  fireEvent.click(await screen.findByText("Create"));
  await screen.findByText(/automatically retrieves the models/);
  choose("Groq");
  type("Provider name", "fast models");
  fireEvent.click(dialog().getByText("Create"));
  await screen.findByText("API Key is a required field");
  screen.getByText("Only alphanumeric characters and underscores are allowed without spaces.");
  type("Provider name", "fast_models");
  type("Token", "gsk-very-secret");
  expect(dialog().getByLabelText(/^Token/)).toHaveProperty("type", "password");
  fireEvent.click(dialog().getByText("Create"));
  await screen.findByText("Provider saved successfully");
  await screen.findByText("fast_models");

  const [{ body: stored } = { body: "" }] = await platform.requests("/secrets/store");
  expect(JSON.stringify(stored)).toContain("gsk-very-secret");
  const writes = [await platform.requests("createHosting"), await platform.requests("updateHosting")];
  expect(JSON.stringify(writes)).not.toContain("gsk-very-secret");

  fireEvent.click(rowOf("fast_models").getByText("View"));
  const key = await screen.findByPlaceholderText("API keys cannot be changed after creation");
  expect(key).toMatchObject({ disabled: true, value: "" });
  type("Description", "Answers at once");
  fireEvent.click(screen.getByText("Save"));
  await screen.findByText("Answers at once");

  await platform.disturb("/secrets/store", { effect: "reply", reply: { json: { status: "Failure" } } });
  fireEvent.click(screen.getByText("Create"));
  await waitFor(() => dialog());
  choose("OpenAI");
  type("Provider name", "fast_models");
  type("Token", "sk-other-secret");
  fireEvent.click(dialog().getByText("Create"));
  await screen.findByText("Provider with this name already exists");
  type("Provider name", "Fast_models");
  fireEvent.click(dialog().getByText("Create"));
  await screen.findByText("Error while creating custom provider");
  expect(inspect(log.mock.calls, { depth: null })).not.toContain("sk-other-secret");
});

it("keeps a provider that agents name, unless its own form deletes it", async () => {
  await open();
  await screen.findByText("This_computer");
  await pressInMenu("This_computer", "Delete");
  fireEvent.click(await screen.findByText("Confirm"));
  await screen.findByText(/^Custom provider could not be deleted because/);

  fireEvent.click(rowOf("This_computer").getByText("View"));
  await screen.findByText("Edit your custom provider");
  type("Provider name", "Company_cloud");
  fireEvent.click(screen.getByText("Save"));
  await screen.findByText("Provider with this name already exists");
  type("Provider name", "My_computer");
  fireEvent.click(screen.getByText("Save"));
  await screen.findByText(/^Custom provider could not be renamed because/);
  fireEvent.click(dialog().getByText("Delete"));
  await screen.findByText("Provider deleted");
  await waitFor(() => expect(screen.queryByText("This_computer")).toBeNull());
});
