/*
 * Drives the settings page for execution hooks as an engineer would, in a workspace that already
 * has the hook "refund_table". The first test follows a hook from a refused creation to a changed
 * environment, and the second tries to delete a hook that is in use.
 */
import { section } from "@page/controls/records/testing/section";
import { openPage } from "@page/frame/testing/openPage";
import { workspaceIds } from "@platform/seed/ids";
import { fireEvent, screen, waitFor } from "@testing-library/react";
import { expect, it } from "vitest";

const { askToDelete, choose, edit, press, type, window: dialog } = section;
const open = () => openPage({ as: "engineer", address: `/workspaces/${workspaceIds.support}/settings/exec_envs` });

it("refuses a second hook of a name, and binds one to its environment", async () => {
  await open();
  await screen.findByText("refund_table");
  fireEvent.click(screen.getByText("Create"));
  await screen.findByText("Create a new execution hook");
  type("Execution hook name", "refund_table");
  type("Description", "Sums up refunds");
  press("Create");
  await screen.findByText("Execution hook with this name already exists");
  // Only the name is typed again, so this also relies on the form staying open with its
  // description after the refusal.
  type("Execution hook name", "refund_chart");
  choose("Custom Execution Environment", "Tables");
  fireEvent.click(dialog().getByLabelText("Execute as static script"));
  expect(dialog().getByLabelText("Execute as python function")).toHaveProperty("disabled", true);
  press("Create");
  await screen.findByText("Execution hook saved successfully");
  await screen.findByText("refund_chart");
  section.rowOf("refund_chart").getByText("Tables");

  await edit("refund_chart");
  // The default choice stores no name, and the row then shows its fallback text.
  choose("Custom Execution Environment", "Use default execution environment");
  press("Save");
  // getByText throws until the row has been refreshed, so waitFor repeats it.
  await waitFor(() => section.rowOf("refund_chart").getByText("Default execution env"));
});

it("keeps a hook that a function runs", async () => {
  await open();
  await askToDelete("refund_table");
  await screen.findByText(/^Execution hook could not be deleted because it is used/);
  // The row must still be there after the refusal.
  screen.getByText("refund_table");
});
