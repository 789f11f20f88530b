import { TrainingLogService } from "@page/data/services/TrainingLogService";
import { WorkspaceService } from "@page/data/services/WorkspaceService";
import { platform } from "@page/data/testing/platform";
import { holdBack } from "@page/data/testing/untilAnswered";
import { openPage } from "@page/frame/testing/openPage";
import { trainingIds } from "@platform/seed/ids";
import { fireEvent, screen, waitFor, within } from "@testing-library/react";
import { expect, it, vi } from "vitest";
// Loaded before they are first shown, so that no test waits for them.
import "@kit/buttons/MenuPanel";
import "@kit/windows/modal/ModalWindow";
import "./TrainingScreen";

const addressIn = (workspaceId: string) => `/workspaces/${workspaceId}/training/cn`;
const press = (text: string) => fireEvent.click(screen.getByText(text));
const rowOf = (name: string) => within(screen.getByText(name).closest("tr") as HTMLElement);
const typeName = (value: string) =>
  fireEvent.change(screen.getByPlaceholderText(/^Give a name/), { target: { value } });

async function lastInput(operation: string) {
  const [{ body } = {}] = (await platform.requests(operation)).slice(-1);
  const { input } = body as { input: Record<string, string> };
  return { ...input, trainingConfig: JSON.parse(input.trainingConfig ?? "null") };
}
/** Keeps the platform from changing the jobs during a test. */
const holdJobs = () => platform.disturb("TrainingLog.step", { delayMs: 3_600_000 });

it("creates one job for two presses, once its name and model are right, also in a workspace without settings", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  const { id } = await platform.copyWorkspace();
  const { unmount } = await openPage({ as: "engineer", address: addressIn(id) });
  await WorkspaceService.updateWorkspace(id, [{ property: "trainingConfig", value: null }]);
  unmount();
  await openPage({ as: "engineer", address: addressIn(id) });

  press("Start tuning");
  await screen.findByText("Confirm");
  press("Confirm");
  await screen.findByText(/name is missing/);
  typeName("späte antworten");
  press("Confirm");
  await screen.findByText("Please select a base model to generate the dataset");
  fireEvent.change(screen.getByLabelText("Select a base model"), { target: { value: "2" } });
  press("Confirm");
  await screen.findByText("Name contains spaces or special characters or hyphens");
  expect(await platform.counts()).not.toHaveProperty("createTrainingLog");

  typeName("late_answers");
  await holdJobs();
  const creation = holdBack("createTrainingLog");
  press("Confirm");
  press("Confirm");
  await creation.send();
  await screen.findByText("Training launched");
  await waitFor(() => expect(screen.queryByRole("dialog")).toBeNull());
  expect((await platform.counts()).createTrainingLog).toBe(1);
  expect(await lastInput("createTrainingLog")).toMatchObject({
    name: "late_answers",
    status: "dispatched",
    type: "conversationalTraining",
    trainingConfig: { baseModel: "meta-llama/Meta-Llama-3.1-8B-Instruct-Reference", topics: [], datasetOnly: false },
  });
  rowOf("late_answers").getByText("In queue");
  expect(screen.getByText("Start tuning").closest("button")?.disabled).toBe(true);
});

it("requests a training once, with the parameters chosen, and tells so even if the jobs can't be read again", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  const { id, idOf } = await platform.copyWorkspace();
  await openPage({ as: "engineer", address: addressIn(id) });
  await holdJobs();
  fireEvent.click((await screen.findByText("letters_of_may").then(() => rowOf("letters_of_may"))).getByText("Edit"));
  fireEvent.click(await screen.findByText("Train"));
  await screen.findByText("Max epochs");
  const testSize = within(screen.getByText("Test dataset size (%)").closest("div[style]") as HTMLElement);
  fireEvent.click(testSize.getByRole("button", { name: /^Edit/ }));
  fireEvent.change(testSize.getByRole("slider"), { target: { value: "20" } });
  fireEvent.click(testSize.getByRole("button", { name: "Confirm" }));

  await platform.disturb("trainingLogsByWorkspace", { effect: "fail" });
  press("Start");
  press("Start");
  await screen.findByText("Training started");
  await waitFor(() => expect(screen.queryByRole("dialog")).toBeNull());
  rowOf("letters_of_may").getByText("Tuning requested");
  expect(screen.queryByText("Training could not be updated")).toBeNull();
  expect((await platform.counts()).updateTrainingLog).toBe(1);
  expect(await lastInput("updateTrainingLog")).toMatchObject({
    id: idOf(trainingIds.letters),
    status: "fineTuningRequested",
    // The job's own model is used, and for these parameters the workspace's values are ignored.
    trainingConfig: {
      baseModel: "Qwen/Qwen2.5-72B-Instruct",
      testSizeRC: 0.2,
      trainingEpochsRC: 20,
      loraLayersRC: null,
    },
  });
});

/** Requests a job that the platform creates without its reply arriving. */
async function createUnheard(workspaceId: string, name: string) {
  vi.spyOn(console, "error").mockReturnValue();
  await openPage({ as: "engineer", address: addressIn(workspaceId) });
  await holdJobs();
  press("Start tuning");
  await screen.findByText("Confirm");
  typeName(name);
  fireEvent.change(screen.getByLabelText("Select a base model"), { target: { value: "2" } });
  await platform.disturb("createTrainingLog", { effect: "lose", times: 1 });
  await platform.disturb("getTrainingLog", { effect: "fail", times: 1 });
  press("Confirm");
  await screen.findByText("Training could not be initiated");
}

it("pays for one job when the reply to its creation is lost, and nobody can tell at first", async () => {
  await createUnheard((await platform.copyWorkspace()).id, "paid_once");
  press("Confirm");
  await screen.findByText("Training launched");
  rowOf("paid_once").getByText("In queue");
  expect((await platform.counts()).createTrainingLog).toBe(1);
});

it("takes no job whose reply was lost for another one that is asked for since", async () => {
  const { id } = await platform.copyWorkspace();
  await createUnheard(id, "misspelt");
  typeName("corrected");
  press("Confirm");
  await screen.findByText(/^Another training is under way/);
  const { items } = (await TrainingLogService.getTrainingLogsByWorkspaceID(id)).data.trainingLogsByWorkspace;
  const misspelt = items.find(({ name }) => name === "misspelt");
  await TrainingLogService.updateTrainingLog(misspelt?.id ?? "", { status: "datasetReady" });
  await platform.disturb("createTrainingLog", { effect: "lose", times: 1 });
  press("Confirm");
  await screen.findByText("Training launched");
  rowOf("corrected").getByText("In queue");
});

it("does not start again what a colleague has started since the page was loaded", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  const { id, idOf } = await platform.copyWorkspace();
  await openPage({ as: "engineer", address: addressIn(id) });
  await holdJobs();
  fireEvent.click((await screen.findByText("letters_of_may").then(() => rowOf("letters_of_may"))).getByText("Edit"));
  fireEvent.click(await screen.findByText("Train"));
  await TrainingLogService.updateTrainingLog(idOf(trainingIds.letters), { status: "training" });
  fireEvent.click(await screen.findByText("Start"));
  await screen.findByText("This training has been started already");
  rowOf("letters_of_may").getByText("Training");
  expect((await platform.counts()).updateTrainingLog).toBe(1);
});

it("takes back a job in the queue, stops one under way and leaves the others", async () => {
  const { id } = await platform.copyWorkspace();
  await holdJobs();
  const job = { workspaceID: id, type: "conversationalTraining" } as const;
  await platform.addRecords("TrainingLog", 1, { ...job, name: "waiting_job", status: "dispatched" });
  await platform.addRecords("TrainingLog", 1, { ...job, name: "running_job", status: "inProgress" });
  await openPage({ as: "engineer", address: addressIn(id) });
  await screen.findByText("service_tone");
  const pressDelete = async (name: string) => {
    fireEvent.click(rowOf(name).getByRole("button", { name: "More actions" }));
    fireEvent.click(await screen.findByText("Delete"));
  };
  await pressDelete("service_tone");
  await pressDelete("waiting_job");
  await screen.findByText("Training job deleted");
  expect(screen.queryByText("waiting_job")).toBeNull();
  await pressDelete("running_job");
  await screen.findByText("Training cancellation requested");
  rowOf("running_job").getByText("Cancelling...");
  rowOf("service_tone").getByText("Completed");
  expect((await platform.counts()).deleteTrainingLog).toBe(1);
});

it("narrows a long list by status, and leads back from a page that has no rows any more", async () => {
  const { id } = await platform.copyWorkspace();
  const job = { workspaceID: id, type: "generativeTraining" } as const;
  await platform.addRecords("TrainingLog", 130, { ...job, name: "old_job", status: "completed" });
  await platform.addRecords("TrainingLog", 2, { ...job, name: "failed_job", status: "inError" });
  await openPage({ as: "engineer", address: addressIn(id).replace("/cn", "/gn") });
  // With the seeded job there are 133, which is more than the platform sends at once.
  fireEvent.click(await screen.findByRole("button", { name: "6" }));
  expect(screen.getAllByRole("row")).toHaveLength(1 + 8);
  fireEvent.change(screen.getByLabelText("Status"), { target: { value: "3" } });
  await waitFor(() => expect(screen.getAllByRole("row")).toHaveLength(1));
  fireEvent.click(screen.getByRole("button", { name: "1" }));
  expect(screen.getAllByRole("row")).toHaveLength(1 + 2);
});
