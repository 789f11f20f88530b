import { findChromium, quietSwitches } from "@tools/chromium";
import { type Browser, chromium, type LaunchOptions } from "playwright-core";
import { patienceMs } from "./patience";

/** Starts the machine's Chromium. Its pages are as patient as the other parts of the tests. */
export async function openBrowser(options?: LaunchOptions): Promise<Browser> {
  const browser = await chromium.launch({ executablePath: findChromium(), args: quietSwitches, ...options });
  browser.on("context", (context) => context.setDefaultTimeout(patienceMs));
  return browser;
}
