import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import type { TrainingLog } from "@page/data/model/logs";
import { platform } from "@page/data/testing/platform";
import { signInAs } from "@page/data/testing/signInAs";
import { FrameStage } from "@page/frame/testing/FrameStage";
import type { AppState } from "@page/state/AppState";
import { trainingIds, workspaceIds } from "@platform/seed/ids";
import { fireEvent, render, screen, waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { TrainingLogDetails, type TrainingLogDetailsProps } from "./TrainingLogDetails";
// Loaded before they are first shown, so that no test waits for them.
import "@kit/windows/modal/ModalWindow";

const user = { id: "ines" };
const show = (props: TrainingLogDetailsProps, state: Partial<AppState> = {}) =>
  render(
    <ToastProvider>
      <FrameStage user={user} state={{ activeWorkspaceID: workspaceIds.support, ...state }}>
        <TrainingLogDetails {...props} />
      </FrameStage>
    </ToastProvider>,
  );
const job = (fields: object) => ({
  trainingLogs: [{ workspaceID: workspaceIds.support, type: "conversationalTraining", ...fields } as TrainingLog],
});
const press = (text: string) => fireEvent.click(screen.getByText(text));
const option = (name: string) => screen.getByRole<HTMLInputElement>("checkbox", { name: new RegExp(`^${name}`) });

const always = ["Summary"];
const ended = [...always, "Training config", "Training dashboard", "Training output"];
it.each([
  { status: "training", sections: always },
  { status: "datasetReady", sections: [...always, "Training config"], offersTraining: true },
  { status: "completed", sections: ended, modelName: "Finetuned model name: tone_v2" },
  { status: "inError", sections: ended },
])("a job that is $status shows $sections", ({ status, sections, offersTraining, modelName }) => {
  const trainingConfig = JSON.stringify({ baseModel: "team/own-model" });
  const trainingMeta = JSON.stringify({ t_model_id: "tone_v2" });
  show({ trainingLogId: "1", showSummary: true }, job({ id: "1", status, trainingConfig, trainingMeta }));
  const headings = [...document.querySelectorAll("[aria-expanded]")].map(({ textContent }) => textContent);
  expect(headings).toEqual(sections);
  expect(screen.queryByText("Train") !== null).toBe(Boolean(offersTraining));
  expect(screen.queryByText(/^Finetuned model/)?.textContent).toBe(modelName);
  screen.getByText("team/own-model");
});

it("shows a job's settings under their plain names, and its curves", async () => {
  await signInAs("ines");
  const trainingMeta = { metrics_imgs: ["training/a/b/loss.png", "training/a/b/accuracy.png"] };
  const trainingConfig = { learningRateRC: 0.5, testSizeNLP: 0.2, layers: [{ sizeRC: 4 }] };
  const state = job({ id: trainingIds.tone, status: "completed", trainingConfig, trainingMeta });
  show({ trainingLogId: trainingIds.tone, checkLength: false }, state);
  press("Training config");
  const tree = screen.getByLabelText("json-tree").textContent;
  for (const entry of ["learningRate", "testSizeNLP", "size"]) expect(tree).toMatch(new RegExp(`${entry}\\W`));
  press("Training dashboard");
  const images = await screen.findAllByRole<HTMLImageElement>("img", { name: /png/ });
  expect(images.map(({ alt, src }) => [alt, src.includes(alt)])).toEqual([
    ["loss.png", true],
    ["accuracy.png", true],
  ]);
});

it("offers the files that the platform has, and starts each choice anew", async () => {
  await signInAs("ines");
  const handleDataDownload = vi.fn();
  const id = trainingIds.letters;
  show({ trainingLogId: id, handleDataDownload }, job({ id, status: "datasetReady" }));
  press("Download");
  await waitFor(() => expect(option("Training Dataset").disabled).toBe(false));
  // This job has no model yet, so it has no metrics.
  expect(option("Metadata").disabled).toBe(true);
  screen.getByText("No file selected");
  fireEvent.click(option("Training Dataset"));
  fireEvent.click(option("Validation Dataset"));
  fireEvent.click(option("Training Dataset"));
  screen.getByText("1 file selected");
  fireEvent.click(screen.getAllByText("Download").at(-1) as HTMLElement);
  const call = { workspaceid: workspaceIds.support, logId: id, type: "cn", selection: ["CN_TEST_DATA"] };
  expect(handleDataDownload).toHaveBeenCalledExactlyOnceWith(call);

  fireEvent.click(screen.getByRole("button", { name: "Close" }));
  await platform.disturb("/documents/getAvailableFilesForLog", { effect: "fail" });
  press("Download");
  await screen.findByText(/could not be loaded/);
  screen.getByText("No file selected");
  expect(option("Training Dataset").disabled).toBe(true);
});

it("shows a benchmark run with its files", async () => {
  await signInAs("ines");
  const run = { id: "run", status: "completed", type: "bm", batchConfig: '{"agentId":"desk","threshold":3}' } as const;
  const state = { batchLogs: [{ ...run, workspaceID: workspaceIds.support }] } as Partial<AppState>;
  show({ batchLogId: "run", meta: { duration: 90 }, showSummary: true }, state);
  screen.getByText("Run details");
  screen.getByText("1.50");
  press("Run config");
  expect(screen.getByLabelText("json-tree").textContent).toMatch(/^agentId\W+desk\W+$/);
  press("Download");
  await screen.findByText("Output");
  expect(screen.getAllByRole("checkbox")).toHaveLength(2);
});
