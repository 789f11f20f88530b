import { createDesktopBridge } from "@app/bridge/desktopBridge";
import { signInAs } from "@page/data/testing/signInAs";
import { seededPeople } from "@platform/seed/people";
import { act, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppRoot } from "../AppRoot";

it("says why a stored session leads to the sign-in, and says it once", async () => {
  vi.spyOn(console, "info").mockReturnValue();
  const report = vi.spyOn(console, "error").mockReturnValue();
  const token = await signInAs("zoe");
  const answers: Record<string, unknown> = {
    "get-access-token": token,
    "get-id-token": token,
    "get-user-claims": { sub: seededPeople.find(({ name }) => name.startsWith("Zoe"))?.sub },
  };
  const nothing = () => {};
  const ipc = { send: nothing, on: nothing, removeListener: nothing, removeAllListeners: nothing };
  globalThis.desktopBridge = createDesktopBridge({
    ...ipc,
    invoke: async (channel: string) => answers[channel],
  } as never);

  render(<AppRoot />);
  await screen.findByText("Your account could not be loaded: The platform has no record of this user");
  // The sign-in view starts a check of its own, which fails in the same way.
  const failures = () => report.mock.calls.filter(([text]) => text === "Error during post-authentication setup:");
  await vi.waitFor(() => expect(failures()).toHaveLength(2));
  await act(async () => {});
  screen.getByText("Your account could not be loaded: The platform has no record of this user");
});
