import { workspaceIds } from "@platform/seed/ids";
import type { Platform } from "@platform/startPlatform";
import type { Browser } from "playwright-core";
import { goTo } from "../benchPage";
import { answerOf } from "./answerOf";
import { openHands } from "./hands";
import { pageScript, readPage } from "./readPage";
import { openWire } from "./wire";

export type Writer = Awaited<ReturnType<typeof openWriter>>;

interface Desk {
  browser: Browser;
  platform: Platform;
  documentId: string;
  /** Called with each error that the page reports. */
  onError: (message: string) => void;
}

/** Errors that a page reports when its connection is cut, or when there is nothing to paste. */
const expectedErrors = /WebSocket|ERR_|is not connected|Cannot paste empty content/;

const addressOf = (section: string) => `/workspaces/${workspaceIds.support}/${section}`;

/** Opens a document for a person, who gets a separate browser window and connection. */
export async function openWriter(name: string, { browser, platform, documentId, onError }: Desk) {
  const wire = await openWire(Number(new URL(platform.origin).port));
  const context = await browser.newContext({
    baseURL: platform.secureOrigin,
    ignoreHTTPSErrors: true,
    viewport: { width: 1000, height: 700 },
    reducedMotion: "reduce",
    permissions: ["clipboard-read", "clipboard-write"],
  });
  const page = await context.newPage();
  page.on("pageerror", ({ stack, message }) => onError(stack ?? message));
  page.on("console", (message) => {
    if (message.type() === "error" && !expectedErrors.test(message.text())) onError(message.text());
  });
  // While there are unsent words, the browser asks before a reload.
  page.on("dialog", (dialog) => void dialog.accept().catch(() => {}));
  await page.addInitScript(pageScript);
  // Only the connection of the shared document can be disturbed.
  await page.route("**/settings.js", async (route) => {
    const settings = await (await route.fetch()).text();
    await route.fulfill({ body: settings.replace(/(?<="wss:[^"]*:)\d+(?=\/sync")/, String(wire.port)) });
  });
  let roomAddress = "";
  page.on("websocket", (socket) => {
    if (socket.url().includes("/sync")) roomAddress = socket.url();
  });

  const document = `${addressOf(`mrc_contents/${documentId}`)}?as=${name}`;
  await page.goto(document, { timeout: 0 });

  return {
    name,
    page,
    wire,
    hands: await openHands(page),
    /** The address of the document's room, with a token that opens it. */
    roomAddress: () => roomAddress,

    read: () => answerOf(page.evaluate(readPage)),
    async readTrace() {
      const lines = await answerOf(page.evaluate(() => (window as unknown as { trace: string[] }).trace));
      return [name, ...(lines ?? [])].join("\n");
    },

    /** Opens another screen like a link, without loading the page again. */
    leave: () => goTo(page, addressOf("chats")),
    comeBack: () => goTo(page, document),
    async close() {
      await context.close();
      wire.close();
    },
  };
}
