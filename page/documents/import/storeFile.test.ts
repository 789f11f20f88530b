import { TrainingDataService } from "@page/data/services/TrainingDataService";
import { platform } from "@page/data/testing/platform";
import { signInAs } from "@page/data/testing/signInAs";
import { userIds, workspaceIds } from "@platform/seed/ids";
import { expect, it, onTestFinished, vi } from "vitest";
import { storeFile } from "./storeFile";

it("waits for the last megabytes of a large file, which a slow line carries for minutes", async () => {
  await signInAs("tomas");
  await platform.disturb("storage.upload", { delayMs: 3_600_000 });
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"], shouldAdvanceTime: true });
  onTestFinished(() => void vi.useRealTimers());
  const onFailure = vi.fn();
  const workspaceID = workspaceIds.support;
  void storeFile(new File([new Uint8Array(5_000_000)], "a.pdf"), {
    workspaceID,
    type: "import",
    event: "PDF_IMPORT",
    createdBy: userIds.tomas,
    importType: "imported-pdf",
    filenameOf: (logId) => `${workspaceID}/${logId}.pdf`,
    requestAddress: async (call) => (await TrainingDataService.bulkImportUrlGeneration(call)).data,
    onProgress: () => {},
  }).catch(onFailure);
  await expect.poll(async () => (await platform.counts())["storage.upload"]).toBe(1);
  await vi.advanceTimersByTimeAsync(120_000);
  expect(onFailure).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(260_000);
  expect(onFailure).toHaveBeenCalledWith(expect.objectContaining({ message: "There was no answer" }));
});
