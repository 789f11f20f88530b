import { platform } from "@page/data/testing/platform";
import { holdBack } from "@page/data/testing/untilAnswered";
import { workspaceIds } from "@platform/seed/ids";
import { act, screen, waitFor } from "@testing-library/react";
import { expect, it } from "vitest";
import { openPage } from "./testing/openPage";

const supportChats = `/workspaces/${workspaceIds.support}/chats`;
const notice = () => screen.queryByText("Workspaces failed to load. Trying again.");
const returnOfNetwork = () => act(async () => void dispatchEvent(new Event("online")));

it("shows the workspaces that can be read, and the one that gives no answer as soon as it does", async () => {
  await platform.disturb("getWorkspace", { effect: "drop", matching: workspaceIds.support });
  await openPage({ as: "owner", address: "/workspaces" });
  await screen.findByText("Spring Catalogue");
  expect(screen.queryByText("Northwind Support")).toBeNull();
  await waitFor(() => expect(notice()).not.toBeNull());

  await platform.reset();
  await returnOfNetwork();
  await screen.findByText("Northwind Support");
  await waitFor(() => expect(notice()).toBeNull());
});

it.each([
  { errors: [{ errorType: "Unauthorized", message: "Not Authorized to access getWorkspace" }], isSettled: true },
  { errors: [{ message: "Workspace not found" }], isSettled: true },
  { errors: [{ errorType: "ExecutionTimeout", message: "Execution timed out." }], isSettled: false },
  { errors: undefined, isSettled: false },
])("loses no other workspace by one that is answered with $errors, which settles it: $isSettled", async (answer) => {
  const { errors, isSettled } = answer;
  const reply = { json: errors ? { data: { getWorkspace: null }, errors } : {} };
  await platform.disturb("getWorkspace", { effect: "reply", reply, matching: workspaceIds.finance });
  await openPage({ as: "owner", address: "/workspaces" });
  await screen.findByText("Northwind Support");
  if (isSettled) return expect(notice()).toBeNull();

  await waitFor(() => expect(notice()).not.toBeNull());
  await platform.reset();
  await returnOfNetwork();
  await screen.findByText("Northwind Finance");
  expect(notice()).toBeNull();
});

it("opens the addressed workspace while another one gives no answer yet", async () => {
  holdBack("getWorkspace", workspaceIds.finance);
  await openPage({ as: "owner", address: supportChats });
  await screen.findByRole("button", { name: "New Chat" });
});

it("says that the list can't be read for as long as that lasts", async () => {
  await platform.disturb("workspacesByUser", { effect: "fail" });
  const { goTo } = await openPage({ as: "owner", address: "/profile/profile_settings" });
  await waitFor(() => expect(notice()).not.toBeNull());
  await goTo(supportChats);
  await platform.reset();
  await returnOfNetwork();
  await screen.findByRole("button", { name: "New Chat" });
  expect(location.pathname).toBe(supportChats);
  expect(notice()).toBeNull();
});
