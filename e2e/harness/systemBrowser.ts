import { execFileSync } from "node:child_process";
import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { registerBrowser } from "@tools/run/registerBrowser";
import type { Run } from "@tools/run/startRun";
import type { Page } from "playwright-core";
import { openBrowser } from "./openBrowser";
import { until } from "./until";

export type SystemBrowser = Awaited<ReturnType<typeof createSystemBrowser>>;

/** The browser in which the desktop opens web addresses. It records them, and the test decides when to visit them. */
export async function createSystemBrowser({ folder, env }: Run) {
  const command = join(folder, "open-address.sh");
  const record = join(folder, "opened-addresses");
  writeFileSync(command, `#!/bin/sh\necho "$1" >> "${record}"\n`, { mode: 0o755 });
  await registerBrowser([command], env);

  const openedAddresses = () => (existsSync(record) ? readFileSync(record, "utf8").trim().split("\n") : []);
  let readAddresses = 0;

  return {
    openedAddresses,

    /** Waits for the next address and opens it. Returns the link to a program to which the page finally leads. */
    async visit(act: (page: Page) => Promise<unknown>): Promise<string> {
      const address = await until("an address for the system browser", () => openedAddresses()[readAddresses]);
      readAddresses += 1;
      const browser = await openBrowser({ env });
      try {
        const page = await browser.newPage();
        const link = nextProgramLink(page);
        await page.goto(address);
        await act(page);
        return await link;
      } finally {
        await browser.close();
      }
    },

    /** Opens a link to a program as a browser does. */
    openLink: (link: string) => void execFileSync("xdg-open", [link], { env }),
  };
}

async function nextProgramLink(page: Page): Promise<string> {
  const session = await page.context().newCDPSession(page);
  await session.send("Page.enable");
  return new Promise((resolve) => {
    session.on("Page.frameRequestedNavigation", ({ url }) => {
      if (!/^(https?|about|data|blob):/.test(url)) resolve(url);
    });
  });
}
