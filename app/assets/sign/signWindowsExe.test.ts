import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, afterEach, beforeEach, expect, it, vi } from "vitest";
import { signWindowsExe, windowsSigning } from "./signWindowsExe";

const folder = mkdtempSync(join(tmpdir(), "velquora-signing-"));
const record = join(folder, "words");

/** Makes a signing tool that records its arguments and ends with this status. */
function useTool(status: number) {
  const tool = join(folder, "tool");
  writeFileSync(tool, `#!/bin/sh\nprintf '%s\\n' "$@" > '${record}'\nexit ${status}\n`, { mode: 0o755 });
  vi.stubEnv("SIGNING_TOOL", tool);
}

beforeEach(() => {
  vi.spyOn(console, "log").mockImplementation(() => {});
  vi.stubEnv("AWS_REGION", "eu-west-1");
  vi.stubEnv("AWS_KMS_KEY_ID", "alias/signing");
  vi.stubEnv("TIMESTAMP_ADDRESS", "http://time.example");
});
afterAll(() => rmSync(folder, { recursive: true }));
afterEach(() => {
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
  rmSync(record, { force: true });
});

it("hands the file over as one word, whatever its name", async () => {
  useTool(0);
  const path = `${folder}/Velquora "Setup" $(touch ${folder}/run).exe`;
  await signWindowsExe({ path });
  const words = readFileSync(record, "utf8").trimEnd().split("\n");
  expect(words.at(-1)).toBe(path);
  expect(words).toEqual(expect.arrayContaining(["eu-west-1", "alias/signing", "http://time.example"]));
  expect(existsSync(`${folder}/run`)).toBe(false);
});

it("fails when the tool fails or is missing", async () => {
  useTool(3);
  await expect(signWindowsExe({ path: "a.exe" })).rejects.toThrow("ended with 3");
  vi.stubEnv("SIGNING_TOOL", join(folder, "nothing"));
  await expect(signWindowsExe({ path: "a.exe" })).rejects.toThrow("ENOENT");
  vi.stubEnv("SIGNING_TOOL", "");
  await expect(signWindowsExe({ path: "a.exe" })).rejects.toThrow("SIGNING_TOOL");
});

it("packages nothing without the publisher by whom updates are known", () => {
  vi.stubEnv("PUBLISHER_NAME", "");
  expect(windowsSigning).toThrow("PUBLISHER_NAME");
  vi.stubEnv("PUBLISHER_NAME", "Northwind Ltd");
  expect(windowsSigning()).toMatchObject({ publisherName: "Northwind Ltd", sign: signWindowsExe });
});
