import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, afterEach } from "vitest";
import type { Disturbance } from "../../control/Control";
import { startPlatform } from "../../startPlatform";

/** Starts a stand-in for this file of tests. Disturbances end after each test. */
export async function startTestPlatform() {
  const dataFolder = mkdtempSync(join(tmpdir(), "velquora-identity-"));
  let platform = await startPlatform({ dataFolder });
  const control = (method: string, body?: Disturbance) =>
    fetch(`${platform.origin}/control`, { method, body: body && JSON.stringify(body) });

  afterEach(async () => void (await control("DELETE")));
  afterAll(async () => {
    await platform.close();
    rmSync(dataFolder, { recursive: true });
  });

  return {
    dataFolder,
    ...platform,
    disturb: (disturbance: Disturbance) => control("POST", disturbance),

    async restart() {
      await platform.close();
      platform = await startPlatform({ dataFolder });
    },

    /** Presses a button of the sign-in page. Resolves to the address to which the browser is sent. */
    async press(signInAddress: URL | string, button: { person: string } | { action: "cancel" }) {
      const body = new URLSearchParams(button);
      const response = await fetch(signInAddress, { method: "POST", body, redirect: "manual" });
      const address = response.headers.get("location");
      if (address) return new URL(address);
      throw new Error(/role="alert">([^<]*)/.exec(await response.text())?.[1] ?? "The page stays, without a reason");
    },

    async readMailbox(): Promise<{
      letters: { to: string; code: string; link?: string }[];
      authenticators: { email: string; code: string }[];
    }> {
      return (await fetch(`${platform.origin}/mailbox/letters`)).json();
    },
  };
}
