import { Browser } from "./browser";

/** The switches for Chromium. Changes have no effect after it has started. */
export const switches = new Map<string, string>();

let running: Browser | undefined;

export function startBrowser(profileFolder: string, ownSwitches: string[]): Browser {
  const given = [...switches]
    .filter(([name]) => name !== "user-data-dir")
    .map(([name, value]) => (value ? `--${name}=${value}` : `--${name}`));
  running = new Browser(profileFolder, [...given, ...ownSwitches]);
  return running;
}

export function browser(): Browser {
  if (!running) throw new Error("Not before the app is ready");
  return running;
}

export const stopBrowser = async () => running?.stop();

/** Prints a message of this stand-in, marked so that it differs from the program's output. */
export const note = (text: string) => void process.stderr.write(`[shell] ${text}\n`);
