import { HocuspocusProvider, HocuspocusProviderWebsocket } from "@hocuspocus/provider";
import { afterAll, afterEach, beforeAll, describe, expect, it, vi } from "vitest";
import WebSocket from "ws";
import * as Y from "yjs";
import { sessionToken, startServices, type TestServices, workspaceId } from "./testing/startServices";

let platform: TestServices;
const closings: (() => void)[] = [];

function closeAll() {
  for (const close of closings.splice(0)) close();
}

beforeAll(async () => {
  platform = await startServices();
  const { id: userID } = await platform.records.create("User", { owner: "somebody", user_email: "mia@x.example" });
  await platform.records.create("UserWorkspaceType", { workspaceID: workspaceId, userID, userType: "User" });
  await platform.records.create("Workspace", {
    id: "foreign",
    title: "Foreign",
    visibility: "shared",
    type: "flat",
    userID: "olivia",
  });
});
afterEach(() => {
  closeAll();
  platform.control.reset();
});
afterAll(() => platform.stopAndDelete());

async function createDocument(...texts: string[]) {
  const document = JSON.stringify([
    { type: "title", children: [{ text: "Plan" }] },
    ...texts.map((text) => ({ type: "paragraph", children: [{ text: "To " }, { text, bold: true }] })),
  ]);
  const { data } = await platform.callAsUser("POST", "/trainingdata/createDocument", {
    data: [{ workspaceid: workspaceId, document }],
  });
  return data.data[0].id as string;
}

function open(name: string, { token = sessionToken, workspace = workspaceId } = {}) {
  const socket = new HocuspocusProviderWebsocket({
    url: `${platform.origin.replace("http", "ws")}/sync?workspaceId=${workspace}`,
    WebSocketPolyfill: WebSocket,
    delay: 50,
    minDelay: 50,
  });
  const onAuthenticationFailed = vi.fn();
  const provider = new HocuspocusProvider({ websocketProvider: socket, name, token, onAuthenticationFailed });
  provider.attach();
  closings.push(() => {
    provider.destroy();
    socket.destroy();
  });
  const content = provider.document.get("content", Y.XmlText);
  const blocks = (): Y.XmlText[] => content.toDelta().map(({ insert }: { insert: Y.XmlText }) => insert);
  return { provider, socket, onAuthenticationFailed, blocks, texts: () => blocks().map((block) => block.toDelta()) };
}

it("shares a document, begins with what it holds, and keeps it over a restart", async () => {
  const id = await createDocument("buy tents");
  const [mia, ines] = [open(id), open(id)];
  const bold = { attributes: { bold: true } };
  await vi.waitFor(() =>
    expect(mia.texts()).toEqual([[{ insert: "Plan" }], [{ insert: "To " }, { insert: "buy tents", ...bold }]]),
  );
  expect(mia.blocks()[0].getAttribute("type")).toBe("title");
  await vi.waitFor(() => expect(ines.provider.isSynced).toBe(true));

  const picture = "x".repeat(8_000_000);
  mia.blocks()[1].setAttribute("url", picture);
  mia.blocks()[0].insert(4, " for May");
  await vi.waitFor(() => expect(ines.texts()[0]).toEqual([{ insert: "Plan for May" }]));
  expect(ines.blocks()[1].getAttribute("url")).toBe(picture);
  closeAll();

  await platform.stop();
  platform = await startServices(platform.dataFolder);
  const later = open(id);
  await vi.waitFor(() => expect(later.texts()[0]).toEqual([{ insert: "Plan for May" }]));
});

describe("refuses", () => {
  it.each([
    { who: "a wrong token", visitor: { token: "wrong" }, reason: "The token is wrong" },
    {
      who: "somebody who is no member",
      visitor: { workspace: "foreign" },
      reason: "Only members of the workspace edit its documents",
    },
  ])("$who", async ({ visitor, reason }) => {
    const { onAuthenticationFailed, provider } = open(await createDocument(), visitor);
    await vi.waitFor(() => expect(onAuthenticationFailed).toHaveBeenCalledWith({ reason }));
    expect(provider.isSynced).toBe(false);
  });

  it("a document that the workspace does not have", async () => {
    const { onAuthenticationFailed } = open("unknown");
    await vi.waitFor(() =>
      expect(onAuthenticationFailed).toHaveBeenCalledWith({ reason: "The workspace has no such document" }),
    );
  });
});

it("can be told to refuse a token, to lose a connection and not to synchronise", async () => {
  const id = await createDocument();
  platform.control.disturb({ operation: "sharedEditing.join", effect: "expire", matching: id, times: 1 });
  const refused = open(id);
  await vi.waitFor(() => expect(refused.onAuthenticationFailed).toHaveBeenCalled());

  const mia = open(id);
  await vi.waitFor(() => expect(mia.provider.isSynced).toBe(true));
  const onDisconnect = vi.fn();
  mia.socket.on("disconnect", onDisconnect);
  platform.control.disturb({ operation: "sharedEditing.message", effect: "drop", matching: id, times: 1 });
  mia.blocks()[0].insert(0, "Our ");
  await vi.waitFor(() => expect(onDisconnect).toHaveBeenCalled());
  await vi.waitFor(() => expect(mia.provider.hasUnsyncedChanges).toBe(false));

  platform.control.disturb({ operation: "sharedEditing.message", effect: "ignore", matching: id });
  const waiting = open(id);
  await vi.waitFor(() => expect(waiting.provider.isAuthenticated).toBe(true));
  platform.control.reset();
  const next = open(id);
  await vi.waitFor(() => expect(next.provider.isSynced).toBe(true));
  expect(waiting.provider.isSynced).toBe(false);
});
