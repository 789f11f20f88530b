import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { request } from "node:https";
import { connect } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, it } from "vitest";
import { controlClient } from "./control/controlClient";
import { type Platform, startPlatform } from "./startPlatform";

const folder = mkdtempSync(join(tmpdir(), "platform-"));
const options = { dataFolder: join(folder, "data"), pageFolder: join(folder, "page") };
let platform: Platform;

beforeAll(async () => {
  mkdirSync(options.pageFolder);
  writeFileSync(join(options.pageFolder, "index.html"), "<title>Page</title>");
  writeFileSync(join(options.pageFolder, "app.js"), "start()");
  writeFileSync(join(folder, "secret.js"), "outside of the page");
  platform = await startPlatform(options);
});
afterAll(async () => {
  await platform.close();
  rmSync(folder, { recursive: true });
});

/** Sends a request over https that trusts only the platform's certificate. */
function getSecurely(path: string) {
  const ca = readFileSync(platform.certificateFile);
  return new Promise<string>((resolve, reject) => {
    const asked = request(`${platform.secureOrigin}${path}`, { ca }, async (response) => {
      let text = "";
      for await (const part of response) text += part;
      resolve(text);
    });
    asked.on("error", reject).end();
  });
}

const upgrade = (path: string) =>
  `GET ${path} HTTP/1.1\r\nHost: x\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n`;

const get = (path: string, init?: RequestInit) => fetch(`${platform.origin}${path}`, init);

it("serves the page at each of its addresses, with the settings of this run", async () => {
  for (const path of ["/", "/workspaces/5eed-1/chats", "/signUp/?ref=x", "/code_confirmation/a.b"]) {
    expect(await getSecurely(path)).toBe("<title>Page</title>");
  }
  expect(await getSecurely("/app.js")).toBe("start()");
  expect(await getSecurely("/settings.js")).toContain(JSON.stringify(platform.pageSettings));
  expect((await get("/missing.js")).status).toBe(404);
  expect((await get("/..%2fsecret.js")).status).toBe(404);
});

it.each([
  { what: "a broken handshake", bytes: "\x16\x03\x01 no certificate for me" },
  { what: "what is no protocol at all", bytes: "\0\0\0\0" },
  { what: "a socket for an unknown address", bytes: upgrade("/nothing") },
  { what: "a live socket without any header", bytes: upgrade("/graphql/realtime?header=%zz") },
  { what: "an address that is none", bytes: "GET //[ HTTP/1.1\r\nHost: x\r\nConnection: close\r\n\r\n" },
])("survives $what", async ({ bytes }) => {
  const socket = connect(Number(new URL(platform.origin).port), "127.0.0.1");
  const end = new Promise((resolve) => socket.on("error", () => undefined).on("close", resolve));
  socket.resume().end(bytes, "latin1");
  await end;
  expect((await get("/control")).status).toBe(200);
});

it("lets the page ask from another origin", async () => {
  const headers = { origin: "app://velquora", "access-control-request-headers": "authorization,x-api-key,x-new" };
  const preflight = await get("/graphql", { method: "OPTIONS", headers });
  expect(preflight.status).toBe(204);
  expect(preflight.headers.get("access-control-allow-origin")).toBe("app://velquora");
  expect(preflight.headers.get("access-control-allow-headers")).toBe("authorization,x-api-key,x-new");
  const refused = await get("/graphql", { method: "POST", headers: { origin: "app://velquora" }, body: "{}" });
  expect(refused.status).toBe(401);
  expect(refused.headers.get("access-control-allow-origin")).toBe("app://velquora");
});

it.each([
  { what: "an unknown path", path: "/nothing", init: { method: "POST" }, status: 404, message: "no POST /nothing" },
  {
    what: "a body that is no JSON",
    path: "/control",
    init: { method: "POST", body: "x" },
    status: 400,
    message: "not JSON",
  },
  {
    what: "a body that is no record",
    path: "/control",
    init: { method: "POST", body: "[]" },
    status: 400,
    message: "record",
  },
  {
    what: "an incomplete body",
    path: "/control",
    init: { method: "POST", body: "{}" },
    status: 400,
    message: "operation",
  },
])("names what is wrong with $what", async ({ path, init, status, message }) => {
  const response = await get(path, init);
  expect(response.status).toBe(status);
  expect((await response.json()).message).toContain(message);
});

it("can be told to fail, refuse, answer oddly, be slow or hang up, and counts", async () => {
  const control = controlClient(platform.origin);
  const path = "/updates/latest.yml";
  await control.disturb(path, { effect: "fail", times: 1 });
  await control.disturb(path, { effect: "refuse", times: 1 });
  await control.disturb(path, { effect: "reply", reply: { status: 502, json: "502 Bad Gateway" }, times: 1 });
  expect([(await get(path)).status, (await get(path)).status, (await get(path)).status]).toEqual([500, 403, 502]);
  await control.disturb(path, { delayMs: 100, times: 1 });
  const begin = performance.now();
  expect((await get(path)).status).toBe(200);
  expect(performance.now() - begin).toBeGreaterThan(95);
  await control.disturb(path, { effect: "drop" });
  await expect(get(path)).rejects.toThrow();
  expect((await control.counts())[path]).toBe(5);
  await control.reset();
  expect((await get(path)).status).toBe(200);
});

it("disturbs only the calls that a test means, and remembers what they asked", async () => {
  const control = controlClient(platform.origin);
  const path = "/updates/latest.yml";
  await control.reset();
  await control.disturb(path, { effect: "fail", fromCall: 2, times: 1 });
  await control.disturb(path, { effect: "refuse", matching: "olivia" });
  const statuses = [];
  for (const name of ["mia", "samir", "olivia", "mia"]) statuses.push((await get(`${path}?name=${name}`)).status);
  expect(statuses).toEqual([200, 500, 403, 200]);
  expect((await control.requests(path)).map(({ query }) => query?.name)).toEqual(["mia", "samir", "olivia", "mia"]);
  await control.reset();
  expect(await control.requests(path)).toEqual([]);
});

it("does not work on a data folder that is in use", async () => {
  await expect(startPlatform(options)).rejects.toThrow("already");
});

it("keeps address, certificate and keys from one start to the next", async () => {
  const { secureOrigin, publicKeyHash, pageSettings } = platform;
  await platform.close();
  platform = await startPlatform(options);
  expect(platform).toMatchObject({ secureOrigin, publicKeyHash, pageSettings });
});
