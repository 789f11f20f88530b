import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, expect, it } from "vitest";
import { servePage } from "./pageScheme";

const folder = mkdtempSync(join(tmpdir(), "velquora-page-"));
const files = {
  "settings.json": "secret",
  "dist/index.html": "document",
  "dist/assets/a b.js": "script",
  "dist/data": "data",
};
mkdirSync(join(folder, "dist/assets"), { recursive: true });
for (const [name, text] of Object.entries(files)) writeFileSync(join(folder, name), text);
afterAll(() => rmSync(folder, { recursive: true, force: true }));

it.each([
  { path: "", text: "document", type: "text/html; charset=utf-8" },
  { path: "profile/profile_settings?tab=1", text: "document", type: "text/html; charset=utf-8" },
  { path: "chat/100%", text: "document", type: "text/html; charset=utf-8" },
  { path: "assets/a%20b.js", text: "script", type: "text/javascript" },
  { path: "data", text: "data", type: "application/octet-stream" },
  { path: "assets/gone.js", text: "", status: 404, type: null },
  { path: "..%2fsettings.json", text: "", status: 404, type: null },
])("answers app://velquora/$path with $text", async ({ path, text, type, status = 200 }) => {
  const response = await servePage(join(folder, "dist"))(new Request(`app://velquora/${path}`));
  expect(response.status).toBe(status);
  expect(await response.text()).toBe(text);
  expect(response.headers.get("content-type")).toBe(type);
});
