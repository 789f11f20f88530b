import type { Workspace } from "@page/data/model/workspaces";
import { WorkspaceService } from "@page/data/services/WorkspaceService";
import { platform } from "@page/data/testing/platform";
import { signInAs } from "@page/data/testing/signInAs";
import { holdBack } from "@page/data/testing/untilAnswered";
import { openPage } from "@page/frame/testing/openPage";
import { workspaceIds } from "@platform/seed/ids";
import { fireEvent, screen, waitFor } from "@testing-library/react";
import { expect, it } from "vitest";

const workspaceID = workspaceIds.support;
const admin = `/workspaces/${workspaceID}/admin`;
const type = (label: string, value: string) => fireEvent.change(screen.getByLabelText(label), { target: { value } });
function choose(label: string, option: string) {
  const field = screen.getByLabelText<HTMLSelectElement>(label);
  type(label, [...field.options].find(({ text }) => text === option)?.value ?? "");
}
const save = () => fireEvent.click(screen.getByText("Save"));

interface SharedSection {
  address: string;
  /** What another administrator stores while the section is open. */
  theirs: Partial<Workspace>;
  edit: () => void;
  saved: string;
  /** The result, with the changes of both people. */
  both: object;
}

const tenant = "0a1b2c3d-0000-4000-8000-00112233aabb";
const metadata = `https://login.microsoftonline.com/${tenant}/federationmetadata/2007-06/federationmetadata.xml`;

const sections: SharedSection[] = [
  {
    address: "notifications",
    theirs: { notificationConfig: { emailOnBatchStart: true, notificationThresholdConsumption: 40 } },
    edit: () => fireEvent.click(screen.getByRole("switch", { name: "Notify consumption" })),
    saved: "Workspace updated",
    both: {
      notificationConfig: {
        emailOnBatchStart: true,
        notificationThresholdConsumption: 40,
        notifyOnThreasholdConsumption: false,
      },
    },
  },
  {
    address: "charting",
    theirs: { customChartingConfig: JSON.stringify({ lineColor: "#123" }) },
    edit() {
      type("Primary Color", "#abcdef");
      save();
    },
    saved: "Charting palette updated",
    both: { customChartingConfig: JSON.stringify({ lineColor: "#123", primaryColor: "#abcdef" }) },
  },
  {
    address: "embedding",
    theirs: { embeddingConfig: { maxChunkWords: 700, maxOverlapSentences: 3 } },
    edit() {
      choose("Chunking strategy", "Summary");
      save();
    },
    saved: "Embeddings configuration updated",
    both: { embeddingConfig: { maxChunkWords: 700, maxOverlapSentences: 3, chunkingStrategy: "summary" } },
  },
  {
    address: "sso",
    theirs: { ssoType: "Azure", federationMetadataUrl: metadata },
    edit() {
      choose("SSO Provider", "Azure");
      type("App Federation Metadata Url", metadata);
      type("SSO Domain mapping", "northwind.com");
      save();
    },
    saved: "SSO settings updated",
    both: { ssoType: "Azure", federationMetadataUrl: metadata, ssoDomain: "northwind.com" },
  },
];

it.each(sections)(
  "leaves another administrator's change in $address",
  async ({ address, theirs, edit, saved, both }) => {
    await signInAs("olivia");
    await WorkspaceService.updateWorkspace(workspaceID, { embeddingConfig: { maxChunkWords: 300 } });
    await openPage({ as: "owner", address: `${admin}/${address}` });
    await WorkspaceService.updateWorkspace(workspaceID, theirs);
    edit();
    await screen.findByText(saved);
    expect(await WorkspaceService.updateWorkspace(workspaceID)).toMatchObject(both);
  },
);

it("keeps both of two quick changes of the notifications", async () => {
  await openPage({ as: "owner", address: `${admin}/notifications` });
  fireEvent.click(await screen.findByText("Benchmarks notifications"));
  const firstSave = holdBack("updateWorkspace");
  const switches = () =>
    ["Email on start", "Email on failed"].map((name) => screen.getAllByRole("switch", { name }).at(-1) as HTMLElement);
  const states = () => switches().map((element) => element.getAttribute("aria-checked"));
  const before = states();
  for (const element of switches()) fireEvent.click(element);
  await firstSave.send();
  expect(states()).toEqual(before.map((isOn) => String(isOn !== "true")));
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
