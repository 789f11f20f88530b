import { platform } from "@page/data/testing/platform";
import { openPage } from "@page/frame/testing/openPage";
import { workspaceIds } from "@platform/seed/ids";
import { fireEvent, screen, waitFor } from "@testing-library/react";
import { expect, it } from "vitest";

const admin = `/workspaces/${workspaceIds.support}/admin`;

it("keeps both of two quick changes of the notifications", async () => {
  await openPage({ as: "owner", address: `${admin}/notifications` });
  fireEvent.click(await screen.findByText("Benchmarks notifications"));
  await platform.disturb("updateWorkspace", { delayMs: 300, times: 1 });
  const switches = () =>
    ["Email on start", "Email on failed"].map((name) => screen.getAllByRole("switch", { name }).at(-1) as HTMLElement);
  const states = () => switches().map((element) => element.getAttribute("aria-checked"));
  const before = states();
  for (const element of switches()) fireEvent.click(element);
  await waitFor(() => expect(states()).toEqual(before.map((isOn) => String(isOn !== "true"))));
});

it("stores the workspace's name, and keeps the words when the platform refuses", async () => {
  await openPage({ as: "owner", address: `${admin}/workspace_settings` });
  const name = await screen.findByDisplayValue("Northwind Support");
  fireEvent.change(name, { target: { value: "Northwind Care" } });
  await platform.disturb("updateWorkspace", { effect: "fail", times: 1 });
  fireEvent.click(screen.getByText("Save"));
  await screen.findByText("An error occured while updating the workspace");
  screen.getByDisplayValue("Northwind Care");
  fireEvent.click(screen.getByText("Save"));
  await screen.findByText("Workspace updated");
  await waitFor(() => expect(screen.getAllByText("Northwind Care").length).toBeGreaterThan(0));
});
