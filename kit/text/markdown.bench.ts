import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import type { Measurement } from "@tools/bench";
import { findChromium, quietSwitches } from "@tools/chromium";
import react from "@vitejs/plugin-react";
import { chromium } from "playwright-core";
import { build, type Rolldown } from "vite";

declare global {
  var loadParts: () => Promise<void>;
  var measureUpdate: (length: number, kind?: "answer" | "table", share?: number) => Promise<number>;
}

const page = `<!doctype html>
<meta charset="utf-8">
<link rel="stylesheet" href="/style.css">
<script type="module" src="/page.js"></script>`;

/** What it costs to add a few words to a growing answer, in a real browser: it should not depend on the answer's length. */
export default async function measureGrowingAnswers(): Promise<Measurement[]> {
  const files = await buildPage();
  const server = createServer(({ url = "" }, response) => {
    const type = url.endsWith(".css") ? "text/css" : url.endsWith(".js") ? "text/javascript" : "text/html";
    response.setHeader("content-type", type);
    response.end(files.get(url) ?? page);
  });
  await new Promise<void>((listening) => server.listen(0, "127.0.0.1", listening));
  const browser = await chromium.launch({ executablePath: findChromium(), args: quietSwitches });
  try {
    const tab = await browser.newPage({ viewport: { width: 900, height: 800 } });
    await tab.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}`);
    await tab.waitForFunction(() => "measureUpdate" in window);
    await tab.evaluate(() => loadParts());
    const measure = (length: number) => tab.evaluate((length) => measureUpdate(length), length);
    // The first round warms the scripts up.
    await measure(3000);
    const shortest = await measure(1000);
    const rows: Measurement[] = [{ name: "An update at 1,000 characters", value: shortest, unit: "ms" }];
    for (const length of [10_000, 100_000]) {
      const value = await measure(length);
      const name = `An update at ${length.toLocaleString("en")} characters`;
      rows.push({ name, value, unit: "ms", ratio: value / shortest });
    }
    // After a slow update the next ones wait, and cost nothing.
    const value = await tab.evaluate(() => measureUpdate(100_000, "table", 0.9));
    rows.push({ name: "Nine in ten updates of a 2,000-row table, at most", value, unit: "ms" });
    return rows;
  } finally {
    await browser.close();
    server.close();
  }
}

async function buildPage() {
  const output = (await build({
    configFile: false,
    logLevel: "error",
    plugins: [react()],
    resolve: { tsconfigPaths: true },
    build: {
      write: false,
      target: "chrome130",
      cssCodeSplit: false,
      chunkSizeWarningLimit: 10_000,
      rolldownOptions: {
        input: join(import.meta.dirname, "samples/growingAnswer.tsx"),
        output: { entryFileNames: "page.js", assetFileNames: "[name][extname]" },
      },
    },
  })) as Rolldown.RolldownOutput;
  return new Map(
    output.output.map((file) => [`/${file.fileName}`, file.type === "chunk" ? file.code : Buffer.from(file.source)]),
  );
}
