import { deletedCaption } from "@page/controls/records/useRecordSave";
import { makeGraphQLRequest } from "@page/data/GraphQLClient";
import type { Agent } from "@page/data/model/agents";
import { deleteAgent } from "@page/data/operations/GraphQLMutations";
import { getAgent } from "@page/data/operations/GraphQLQueries";
import { AgentService } from "@page/data/services/AgentService";
import { DocumentFilesService } from "@page/data/services/DocumentFilesService";
import { onlyResult } from "@page/data/services/recordOperations";
import { platform } from "@page/data/testing/platform";
import { signInAs } from "@page/data/testing/signInAs";
import { holdBack } from "@page/data/testing/untilAnswered";
import { openPage } from "@page/frame/testing/openPage";
import { agentIds, authorisationIds, userIds, workspaceIds } from "@platform/seed/ids";
import { fireEvent, screen, waitFor, within } from "@testing-library/react";
import { beforeAll, expect, it } from "vitest";

beforeAll(() => signInAs("samir"));

const list = `/workspaces/${workspaceIds.support}/settings/roles_settings`;

/** Opens the page of a person. Returns a function that opens the form of another agent. */
async function openAgentForm(agentId: string, as: keyof typeof userIds = "samir") {
  const { goTo } = await openPage({ as, address: `${list}/${agentId}` });
  await screen.findByRole("button", { name: "Save" });
  return async (id: string, label: string) => {
    await goTo(`${list}/${id}`);
    await screen.findByDisplayValue(label);
  };
}

async function openNewForm() {
  await openPage({ as: "samir", address: `${list}/hire` });
  fireEvent.click(await screen.findByText("New Agent"));
  await screen.findByRole("button", { name: "Create" });
}

const button = (name: string | RegExp) => screen.getByRole("button", { name });
const press = (name: string | RegExp) => fireEvent.click(button(name));
const field = (name: string | RegExp) => screen.getByRole("textbox", { name });
const type = (name: string | RegExp, value: string) => fireEvent.change(field(name), { target: { value } });
const openSection = (name: string) =>
  fireEvent.click(within(screen.getByRole("navigation", { name: "Agent sections" })).getByRole("button", { name }));

const readAgent = async (id: string) => {
  const { data } = await makeGraphQLRequest<{ getAgent: Agent }>({ query: getAgent, variables: { id } });
  return data.getAgent;
};
const readAgents = async () =>
  onlyResult(await AgentService.getBaseAgentsByWorkspaceID(workspaceIds.support)).items.filter(
    ({ agentType }) => agentType === "Chatbot",
  );
const withoutVersion = ({ _version, _lastChangedAt, updatedAt, ...fields }: Agent) => fields;

it("leaves every seeded agent as it was when it is opened and saved without a change", async () => {
  const openAgent = await openAgentForm(agentIds.desk);
  const agents = await readAgents();
  expect(new Set(agents.map(({ mode }) => mode)).size).toBe(6);
  for (const { id, label, _version = 0 } of agents) {
    await openAgent(id, label);
    press("Save");
    await waitFor(async () => expect((await readAgent(id))._version).toBe(_version + 2));
  }
  expect((await readAgents()).map(withoutVersion)).toEqual(agents.map(withoutVersion));
});

it("keeps references to records that the person may not see or that could not be read", async () => {
  await AgentService.updateAgent(agentIds.complaints, { restrictedAccessUsers: [userIds.samir] });
  const openAgent = await openAgentForm(agentIds.planner, "ines");
  press("Remove Returns and repairs");
  press("Save");
  await screen.findByText("Agent updated successfully");
  expect((await readAgent(agentIds.planner)).agentsPool).toEqual([
    agentIds.desk,
    agentIds.analyst,
    agentIds.complaints,
  ]);

  await platform.disturb("authorisationsByWorkspace", { effect: "fail" });
  await openAgent(agentIds.clerk, "Portal clerk");
  type(/^Name/, "Portal assistant");
  press("Save");
  await waitFor(async () => expect((await readAgent(agentIds.clerk)).label).toBe("Portal assistant"));
  expect(JSON.parse((await readAgent(agentIds.clerk)).agentDesktopCredentials ?? "")).toEqual([
    authorisationIds.desktop,
  ]);
});

it("saves once however often one presses, keeps what is typed meanwhile, and saves all of it after a failure", async () => {
  await openAgentForm(agentIds.desk);
  type("Domain", "Orders");
  // Stored by the second update.
  fireEvent.click(screen.getByRole("switch", { name: "Rerank results on retrieval" }));
  await platform.disturb("updateAgent", { fromCall: 2, times: 1, effect: "fail" });
  press("Save");
  await screen.findByText("Error while saving agent");
  expect(field("Domain")).toHaveProperty("value", "Orders");

  await waitFor(() => expect(button("Save")).not.toHaveProperty("disabled", true));
  await platform.reset();
  const save = holdBack("updateAgent");
  press("Save");
  press("Save");
  await save.isHeld;
  type(/^Name/, "Service desk, typed meanwhile");
  await save.send();
  await screen.findByText("Agent updated successfully");
  expect((await platform.counts()).updateAgent).toBe(2);
  expect(await readAgent(agentIds.desk)).toMatchObject({ subject: "Orders", label: "Service desk" });
  await waitFor(() => screen.getByText("Edit Agent - Service desk"));
  expect(field(/^Name/)).toHaveProperty("value", "Service desk, typed meanwhile");
});

it("makes one agent of two presses, with a topic, a function or the internet", async () => {
  await openNewForm();
  type(/^Name/, "Gift finder");
  const missing = "Please select at least one topic, a function or enable internet search for this agent";
  screen.getByText(missing);
  press("Create");
  await waitFor(() => expect(screen.getAllByText(missing)).toHaveLength(2));

  openSection("Internet");
  fireEvent.click(await screen.findByRole("switch", { name: "Allow internet search" }));
  press("Create");
  press("Create");
  await screen.findByText("Agent created successfully");
  await waitFor(() => expect(screen.queryByRole("dialog")).toBeNull());
  const made = (await readAgents()).filter(({ label }) => label === "Gift finder");
  expect(made).toHaveLength(1);
  expect(made[0]).toMatchObject({
    type: expect.stringMatching(/^[a-z\d]{1,8}$/),
    isGlobal: false,
    llmProvider: "vq",
    llmBaseModel: "drevant",
    maxTokens: 2048,
    agentFunctions: [],
    preventWidgetUsage: true,
  });
});

it("leads to what is to correct, also in a closed section", async () => {
  await openAgentForm(agentIds.advisor);
  openSection("Appearance");
  fireEvent.change(await screen.findByRole("textbox", { name: "Icons color in light mode" }), {
    target: { value: "red" },
  });
  press("Appearance and Web Widget");
  press("Save");
  await screen.findByText("Must be a valid hex color");
  expect(document.activeElement).toBe(field("Icons color in light mode"));
  expect((await platform.counts()).updateAgent).toBeUndefined();
});

it("tells of a fault that no field of the agent's mode can show", async () => {
  await AgentService.updateAgent(agentIds.planner, { goals: "" });
  await openAgentForm(agentIds.planner);
  press("Save");
  await screen.findByText("Goals is a required field");
});

/** Deletes a record as a colleague would, so that the page hears of it only from the platform. */
const deleteElsewhere = async (id: string) =>
  makeGraphQLRequest({
    query: deleteAgent,
    variables: { input: { id, _version: (await readAgent(id))._version } },
  });

it("refuses a pool whose only agent was deleted, and an agent that was", async () => {
  const { id, idOf } = await platform.copyWorkspace();
  const [planner, desk] = [idOf(agentIds.planner), idOf(agentIds.desk)];
  await AgentService.updateAgent(planner, { agentsPool: [desk] });
  await openPage({ as: "samir", address: `/workspaces/${id}/settings/roles_settings/${planner}` });
  await screen.findByRole("button", { name: "Save" });
  await deleteElsewhere(desk);
  press("Save");
  await screen.findByText(/^Please select at least one agent/);
  await deleteElsewhere(planner);
  fireEvent.click(screen.getByRole("switch", { name: "Dynamic agents generation" }));
  press("Save");
  await screen.findByText(deletedCaption);
});

it("keeps the words when a colleague deletes the only agent", async () => {
  const { id, idOf } = await platform.copyWorkspace();
  const desk = idOf(agentIds.desk);
  const others = (await AgentService.readAllAgents(id)).filter((agent) => agent.id !== desk);
  await Promise.all(others.map((agent) => AgentService.deleteAgent(agent.id)));
  await openPage({ as: "samir", address: `/workspaces/${id}/settings/roles_settings/${desk}` });
  await screen.findByRole("button", { name: "Save" });
  type(/^Name/, "Typed before");
  await deleteElsewhere(desk);
  press("Save");
  await screen.findByText(deletedCaption);
  await screen.findByText("Create your first agent to start asking questions");
  expect(field(/^Name/)).toHaveProperty("value", "Typed before");
});

it("stores a picture and a voice where they can be found again, also when they are still on their way", async () => {
  await openAgentForm(agentIds.analyst);
  openSection("Tools");
  const choose = (accept: string, name: string) => {
    const file = new File(["content"], name, { type: accept.replace("*", "mpeg") });
    fireEvent.change(document.querySelector(`input[accept="${accept}"]`) as HTMLInputElement, {
      target: { files: [file] },
    });
  };
  await screen.findByText("No voice file selected");
  choose("audio/*", "voice");
  choose("image/png", "logo.png");
  press("Save");
  await screen.findByText("Agent updated successfully");

  const { icon, voiceFileKey } = await readAgent(agentIds.analyst);
  const workspaceid = workspaceIds.support;
  for (const filename of [`imported-image/${workspaceid}/${icon}`, voiceFileKey ?? ""]) {
    const { data } = await DocumentFilesService.downloadUrlGeneration({ filename, workspaceid, context: "pdf" });
    expect(await (await fetch(data?.url ?? "")).text()).toBe("content");
  }
});

it("says what is wrong with a model server on the user's machine and offers its models once it answers", async () => {
  await platform.disturb("/local-model-server/api/tags", { effect: "fail", times: 1 });
  const openAgent = await openAgentForm(agentIds.local);
  openSection("Models");
  await screen.findByText(/^The model server at .* gave no list of its models/);
  // The chosen model is still shown, although it is not offered any more.
  expect(screen.getByRole("combobox", { name: /^Base model/ }).textContent).toBe("mistral");
  expect(screen.queryByRole("button", { name: "Agent channels" })).toBeNull();

  await openAgent(agentIds.analyst, "Order analyst");
  await platform.disturb("/local-model-server/api/tags", {
    effect: "reply",
    reply: { json: { models: [null, { name: "llama3.1:latest", model: "llama3.1:latest" }] } },
  });
  await openAgent(agentIds.local, "Offline helper");
  openSection("Models");
  await screen.findByRole("option", { name: "llama3.1:latest" });
  expect(screen.queryByText(/^The model server/)).toBeNull();
});
