import { platform } from "@page/data/testing/platform";
import { openPage } from "@page/frame/testing/openPage";
import { authorisationIds, connectionIds, workspaceIds } from "@platform/seed/ids";
import { fireEvent, screen, waitFor, within } from "@testing-library/react";
import { expect, it, vi } from "vitest";

const W = workspaceIds.support;

const wizard = () => within(screen.getByRole("dialog", { name: "Agent hiring wizard" }));
async function choose(label: string, option: string) {
  const field = wizard().getByLabelText<HTMLSelectElement>(new RegExp(`^${label}`));
  await waitFor(() => expect([...field.options].map(({ text }) => text)).toContain(option));
  const index = [...field.options].findIndex(({ text }) => text === option);
  fireEvent.change(field, { target: { value: String(index) } });
}
async function openWizard() {
  await openPage({ as: "engineer", address: `/workspaces/${W}/settings/roles_settings/hire` });
  const catalogue = within(await screen.findByRole("dialog"));
  fireEvent.change(catalogue.getByPlaceholderText("Name"), { target: { value: "STOCK" } });
  catalogue.getByText("Loading hireable agents...");
  await waitFor(() => expect(catalogue.getAllByLabelText(/^agent-card-/)).toHaveLength(2));
  fireEvent.click(catalogue.getByLabelText(/^agent-card-5/));
  await screen.findByText("Setup secrets");
}
async function chooseCredentials() {
  await choose("Key of your shop", "Shop interface");
  await choose("Stock database", "Orders, read only");
}
async function confirm() {
  const button = wizard().getByRole("button", { name: "Confirm" });
  await waitFor(() => expect(button).toHaveProperty("disabled", false));
  fireEvent.click(button);
}
const inputsOf = async (operation: string) =>
  (await platform.requests(operation)).map(({ body }) => (body as { input: Record<string, unknown> }).input);

it("hires an agent with what it needs, bound to the workspace's credentials", async () => {
  await openWizard();
  fireEvent.click(wizard().getByText("Next"));
  await screen.findByText("Please fill in all fields before moving forward");
  await chooseCredentials();
  fireEvent.click(wizard().getByText("Next"));
  fireEvent.click(wizard().getByRole("button", { name: "articlesOnOrder" }));
  wizard().getByText(/^When resources are not imported/);
  fireEvent.click(wizard().getByText("Next"));
  expect(wizard().queryByText("articlesOnOrder")).toBeNull();
  await confirm();
  await screen.findByText("Agent created successfully");
  await waitFor(() => expect(screen.queryByRole("dialog")).toBeNull());
  fireEvent.click(await screen.findByText("Stock watcher"));
  await screen.findByRole("dialog", { name: "Edit Agent - Stock watcher" });
  await screen.findByText("1 function");

  const [connection] = await inputsOf("createDatabaseConnection");
  expect(connection).toMatchObject({ workspaceID: W, passwordSecret: `${W}/${connectionIds.orders}` });
  const [hook] = await inputsOf("createCustomCodeExecutionEnvironment");
  expect(JSON.parse(hook?.customExecutionSecrets as string)).toEqual([
    `${W}/${authorisationIds.shop}`,
    `${W}/${connectionIds.orders}`,
  ]);
  const functions = await inputsOf("createAgentFunction");
  expect(functions).toMatchObject([{ name: "articlesInStock", workspaceID: W }]);
  // The copied function uses the copied connection, not that of the template.
  expect(functions[0]?.dbConnectionID).not.toMatch(/^5eed/);
  const [agent] = await inputsOf("createAgent");
  expect(agent).toMatchObject({ workspaceID: W, agentHiringTemplate: null, clonedAgentID: expect.any(String) });
  expect(agent?.agentFunctions).toHaveLength(1);
  expect(agent?.customCodeExecutionEnvironments).toHaveLength(1);
});

it("deletes what it has created when the hire fails, and begins anew", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  await openWizard();
  await chooseCredentials();
  fireEvent.click(wizard().getByRole("button", { name: "3" }));
  await platform.disturb("createAgentFunction", { fromCall: 2, effect: "fail" });
  await confirm();
  await screen.findByText("Agent could not be created");
  await screen.findByText("Resources creation rollback succesfull");
  const counts = await platform.counts();
  expect(counts).toMatchObject({
    deleteAgentFunction: 1,
    deleteCustomCodeExecutionEnvironment: 1,
    deleteDatabaseConnection: 1,
  });
  expect(counts.createAgent).toBeUndefined();
  expect(wizard().getByLabelText(/^Stock database/)).toHaveProperty("value", "0");
});
