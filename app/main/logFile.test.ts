import { mkdtempSync, readdirSync, readFileSync, rmSync, statSync, truncateSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, expect, it, vi } from "vitest";
import { mirrorConsole } from "./logFile";

const folder = mkdtempSync(join(tmpdir(), "velquora-log-"));
const file = join(folder, "new", "logs", "main.log");
afterEach(() => rmSync(folder, { recursive: true, force: true }));

it("takes a long hostile link as quickly as an ordinary text", () => {
  const output = { log() {}, info() {}, warn() {}, error() {} } as unknown as Console;
  mirrorConsole(file, output);
  const timeOf = (text: string) => {
    const startedAt = performance.now();
    output.log(text);
    return performance.now() - startedAt;
  };
  const ordinary = Math.max(...Array.from({ length: 5 }, () => timeOf("word ".repeat(24_000))));
  expect(timeOf(`velquora://x/${"a.".repeat(60_000)}`)).toBeLessThan(100 * ordinary + 100);
});

it("writes what the console prints, without the secrets of errors and addresses", () => {
  const output = { log: vi.fn(), info: vi.fn(), warn: vi.fn(), error: vi.fn() };
  const { log } = output;
  mirrorConsole(file, output as unknown as Console);
  output.log("Opening", { address: "https://a.example/files?signature=secret" }, 3);
  output.error("Failed:", new Error("no answer", { cause: { token: "secret" } }));
  output.warn("velquora://auth/callback?code=secret and https://mia:secret@b.example/#secret.");

  expect(log).toHaveBeenCalledWith("Opening", { address: "https://a.example/files?signature=secret" }, 3);
  const time = /^\[\d{4}-\d\d-\d\d \d\d:\d\d:\d\d\.\d{3}\] /gm;
  const text = readFileSync(file, "utf8");
  expect(text.match(time)).toHaveLength(3);
  expect(text.replace(time, "").split("\n")).toEqual([
    "[info] Opening { address: 'https://a.example/files' } 3",
    "[error] Failed: no answer",
    "[warn] velquora://auth/callback and https://b.example/",
    "",
  ]);

  expect(statSync(file).mode & 0o777).toBe(0o600);

  truncateSync(file, 10_485_760);
  output.log("first line of the next file");
  expect(readFileSync(file, "utf8")).toMatch(/first line of the next file\n$/);
  expect(readdirSync(join(file, "..")).sort()).toEqual(["main.log", "main.old.log"]);
});
