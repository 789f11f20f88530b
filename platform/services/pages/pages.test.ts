import { afterAll, beforeAll, expect, it } from "vitest";
import packageInfo from "../../../package.json";
import { localModelServerPath } from "../createLocalModelServer";
import { startServices, type TestServices, workspaceId } from "../testing/startServices";

let platform: TestServices;
beforeAll(async () => {
  platform = await startServices();
  const agent = { workspaceID: workspaceId, label: "<b>Desk</b>", interpolationString: "", goals: "" };
  await platform.records.create("Agent", { ...agent, id: "desk" });
  await platform.records.create("Agent", { ...agent, id: "complaints", restrictedAccess: true });
});
afterAll(() => platform.stopAndDelete());

const get = async (path: string) => {
  const reply = await fetch(`${platform.origin}${path}`, { headers: { origin: "https://page.example" } });
  return {
    status: reply.status,
    text: await reply.text(),
    readableFor: reply.headers.get("access-control-allow-origin"),
  };
};

it("has help pages for the holder of the token", async () => {
  const ask = (id: unknown, token = "support") =>
    platform.call({ authorization: `Bearer ${token}` })("POST", "/help/graphql", { query: "", variables: { id } });
  expect((await ask(18)).data.data.pages.single).toMatchObject({ content: expect.stringContaining("<script>") });
  expect((await ask(67)).data).toEqual({ data: { pages: { single: null } } });
  expect((await ask("18")).status).toBe(400);
  expect((await ask(18, "wrong")).status).toBe(401);
});

it.each([
  ["/docs/Settings/benchmarks", "question;answer"],
  ["/docs/Training/training-data", "messages"],
  ["/help/i/18", "Members"],
])("has documentation at %s", async (path, text) =>
  expect(await get(path)).toMatchObject({ status: 200, text: expect.stringContaining(text) }),
);

it("has a public page for each agent that is not restricted", async () => {
  const dark = await get(`/agent-pages/${workspaceId}/desk/vq_dark`);
  expect(dark.text).toContain("color-scheme: dark");
  expect(dark.text).not.toContain("<b>Desk</b>");
  expect((await get(`/agent-pages/${workspaceId}/complaints/vq_light`)).status).toBe(403);
  expect((await get(`/agent-pages/other/desk/vq_light`)).status).toBe(404);
  const reply = await platform.call({})("POST", `/agent-pages/${workspaceId}/desk`, {
    message: "What is fine-tuning?",
  });
  expect(reply.data.text).toContain("data set");
});

it("has release notes and pages for link cards", async () => {
  expect((await get("/release-notes/latest.md")).text).toContain(`v${packageInfo.version}`);
  const page = await get("/linked/returns");
  expect(page).toMatchObject({ status: 200, readableFor: "https://page.example" });
  expect(page.text).toMatch(/<title>Returns[\s\S]+name="description"[\s\S]+property="og:image" content="\//);
  expect((await get("/linked/closed")).readableFor).not.toBe("https://page.example");
});

it("stands in for a local model server, whose lines arrive in pieces", async () => {
  const server = `${platform.origin}${localModelServerPath}`;
  expect((await fetch(server)).status).toBe(200);
  const body = JSON.stringify({ model: "mistral", messages: [{ role: "user", content: "Can I pay by invoice?" }] });
  const reply = await fetch(`${server}/api/chat`, { method: "POST", body });
  const parts: string[] = [];
  for await (const part of reply.body ?? []) parts.push(Buffer.from(part).toString());
  expect(parts.some((part) => !part.endsWith("\n"))).toBe(true);
  const lines = parts
    .join("")
    .trim()
    .split("\n")
    .map((line) => JSON.parse(line));
  expect(lines.map(({ message }) => message?.content).join("")).toContain("within 30 days");

  const wrong = await fetch(`${server}/api/chat`, { method: "POST", body: '{"messages":null}' });
  expect([wrong.status, await wrong.json()]).toEqual([400, { error: expect.stringContaining('"messages"') }]);

  await (await fetch(`${server}/api/pull`, { method: "POST", body: '{"name":"gemma2:2b"}' })).text();
  const refused = await fetch(`${server}/api/pull`, { method: "POST", body: '{"name":"mixtral 8x7B"}' });
  expect(JSON.parse((await refused.text()).trim().split("\n").at(-1) ?? "")).toHaveProperty("error");
  const { models } = await (await fetch(`${server}/api/tags`)).json();
  expect(models).toContainEqual({ name: "gemma2:2b", model: "gemma2:2b" });
});
