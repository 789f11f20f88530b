import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, expect, it } from "vitest";
import type { PlatformRequest } from "../http";
import { servePage } from "./servePage";

const folder = mkdtempSync(join(tmpdir(), "velquora-page-"));
for (const name of ["index.html", "preview.html"]) writeFileSync(join(folder, name), name);
afterAll(() => rmSync(folder, { recursive: true, force: true }));

it.each([
  { path: "/chat/1", document: "index.html", policy: undefined },
  { path: "/preview.html", document: "preview.html", policy: /^sandbox (?!.*allow-same-origin)/ },
])("answers $path with the policy $policy", async ({ path, document, policy }) => {
  const url = new URL(path, "http://127.0.0.1");
  const { bytes, headers } = await servePage(folder, {})({ method: "GET", url } as PlatformRequest);
  expect(String(bytes)).toBe(document);
  const sent = headers?.["content-security-policy"];
  if (policy) expect(sent).toMatch(policy);
  else expect(sent).toBeUndefined();
});
