import { workspaceIds } from "@platform/seed/ids";
import { fireEvent, screen } from "@testing-library/react";
import { expect, it } from "vitest";
import { openPage } from "./testing/openPage";

const inSupport = (path: string) => `/workspaces/${workspaceIds.support}/${path}`;

it.each([
  { as: "engineer", address: inSupport("documents/documents_list"), leadsTo: inSupport("documents/documents_list") },
  { as: "curator", address: inSupport("documents/documents_list"), leadsTo: "/accessdenied" },
  { as: "curator", address: inSupport("settings/topic"), leadsTo: inSupport("settings/topic") },
  { as: "user", address: inSupport("settings/topic"), leadsTo: "/accessdenied" },
  { as: "owner", address: `/workspaces/${workspaceIds.finance}/chats`, leadsTo: "/mfa_required" },
  { as: "user", address: "/", leadsTo: "/workspaces" },
] as const)("leads the $as from $address to $leadsTo", async ({ as, address, leadsTo }) => {
  await openPage({ as, address });
  // A screen may add its first section to the address.
  expect(location.pathname.startsWith(leadsTo)).toBe(true);
});

it("greets a newcomer first, and a failed look-up says what is shown", async () => {
  await openPage({ as: "newcomer", address: inSupport("chats") });
  expect(() => screen.getByRole("button", { name: "New Chat" })).toThrow(
    /Shown is:\n<img> Velquora\nWhat's your full name\?\n<input> Your full name\n<button> Next/,
  );
});

it.each(["/workspaces/FOREIGN/chats", `/workspaces/${workspaceIds.finance}/chats`])(
  "leads nobody back to %s, which was refused",
  async (refused) => {
    const { goTo } = await openPage({ as: "owner", address: inSupport("chats") });
    await goTo(refused);
    await goTo("/workspaces");
    fireEvent.click(await screen.findByRole("button", { name: "Back" }));
    expect(location.pathname).toBe(inSupport("chats"));
  },
);
