import { appendFileSync, chmodSync, mkdirSync, renameSync, statSync } from "node:fs";
import { dirname, join } from "node:path";
import { inspect } from "node:util";

const sizeLimit = 10_485_760;
/**
 * Lines are cut, because the time for the patterns below may grow with the square of the length. Any web page can make
 * this program log a long link.
 */
const lineLimit = 8192;

const folders: Partial<Record<NodeJS.Platform, string>> = {
  darwin: "Library/Logs/Velquora",
  win32: "AppData/Roaming/Velquora/logs",
  linux: ".config/Velquora/logs",
};

export const logFolderIn = (home: string, platform = process.platform) =>
  join(home, folders[platform] ?? ".velquora/logs");

/** Removes the query and the user name from every address, because users send us their logs. */
const withoutSecrets = (text: string) =>
  text
    .replace(/\b([a-z][\w+.-]{0,30}:\/\/[^\s?#"'<>]*)[?#][^\s"'<>]*/gi, "$1")
    .replace(/\b([a-z][\w+.-]{0,30}:\/\/)[^\s/"'<>]*@/gi, "$1");

function asText(value: unknown): string {
  // An error may carry the request that failed, with its tokens.
  if (value instanceof Error) return value.message;
  return typeof value === "string" ? value : inspect(value, { depth: 5, breakLength: Number.POSITIVE_INFINITY });
}

function timeStamp(date: Date): string {
  const two = (value: number) => String(value).padStart(2, "0");
  const day = [date.getFullYear(), two(date.getMonth() + 1), two(date.getDate())].join("-");
  const time = [date.getHours(), date.getMinutes(), date.getSeconds()].map(two).join(":");
  return `${day} ${time}.${String(date.getMilliseconds()).padStart(3, "0")}`;
}

/** Also writes everything to the file that is printed on the console from now on. */
export function mirrorConsole(file: string, output: Console = console): void {
  try {
    // Earlier releases made a file that everybody on the machine could read.
    chmodSync(file, 0o600);
  } catch {
    // There is no file yet.
  }

  function write(level: string, values: unknown[]) {
    const line = `[${timeStamp(new Date())}] [${level}] ${withoutSecrets(values.map(asText).join(" ").slice(0, lineLimit))}\n`;
    try {
      mkdirSync(dirname(file), { recursive: true, mode: 0o700 });
      const size = statSync(file, { throwIfNoEntry: false })?.size ?? 0;
      if (size + line.length > sizeLimit) renameSync(file, file.replace(/\.log$/, ".old.log"));
      appendFileSync(file, line, { mode: 0o600 });
    } catch {
      // A full or read-only disk must not stop the program.
    }
  }

  for (const [method, level] of Object.entries({ log: "info", info: "info", warn: "warn", error: "error" } as const)) {
    const print = output[method as "log"].bind(output);
    output[method as "log"] = (...values: unknown[]) => {
      print(...values);
      write(level, values);
    };
  }
}
