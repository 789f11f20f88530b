import { platform } from "@page/data/testing/platform";
import { holdBack } from "@page/data/testing/untilAnswered";
import { openPage } from "@page/frame/testing/openPage";
import { fireEvent, screen, waitFor, within } from "@testing-library/react";
import { expect, it, vi } from "vitest";
// Loaded before it is first shown, so that the test does not wait for it.
import "./TrainingConfigSettings";

const fieldOf = (label: string) => within(screen.getByText(label).closest("div[style]") as HTMLElement);

function change(label: string, value: string) {
  fireEvent.click(fieldOf(label).getByRole("button", { name: /^Edit/ }));
  fireEvent.change(fieldOf(label).getByRole("slider"), { target: { value } });
  fireEvent.click(fieldOf(label).getByRole("button", { name: "Confirm" }));
}

it("keeps both of two quick changes, and shows the stored value after a failed one", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  const { id } = await platform.copyWorkspace();
  await openPage({ as: "engineer", address: `/workspaces/${id}/settings/training` });
  await screen.findByText("Test dataset size (%)");
  fieldOf("Test dataset size (%)").getByText("20");
  const firstSave = holdBack("updateWorkspace");
  change("Test dataset size (%)", "7");
  change("Learning rate (%)", "0.0002");
  await firstSave.send();
  await fieldOf("Learning rate (%)").findByText("0.0002");
  const [{ body } = {}] = (await platform.requests("updateWorkspace")).slice(-1);
  expect(body).toMatchObject({
    input: { trainingConfig: { testSizeRC: 0.07, learningRateRC: 0.0002, batchSizeRC: 8 } },
  });

  await platform.disturb("updateWorkspace", { effect: "fail" });
  change("Test dataset size (%)", "9");
  await screen.findByText("An error occured while updating the workspace");
  await waitFor(() => fieldOf("Test dataset size (%)").getByText("7"));
});
