import { HocuspocusProvider, HocuspocusProviderWebsocket } from "@hocuspocus/provider";
import { afterEach, expect, it, vi } from "vitest";
import WebSocket from "ws";
import * as Y from "yjs";
import { sessionToken, startServices, type TestServices, workspaceId } from "./testing/startServices";

const closings: (() => void)[] = [];
afterEach(() => {
  for (const close of closings.splice(0)) close();
});

function open({ origin }: TestServices, name: string, token = sessionToken) {
  const socket = new HocuspocusProviderWebsocket({
    url: `${origin.replace("http", "ws")}/sync?workspaceId=${workspaceId}`,
    WebSocketPolyfill: WebSocket,
  });
  const onAuthenticationFailed = vi.fn();
  const provider = new HocuspocusProvider({ websocketProvider: socket, name, token, onAuthenticationFailed });
  provider.attach();
  closings.push(() => {
    provider.destroy();
    socket.destroy();
  });
  const content = provider.document.get("content", Y.XmlText);
  return { provider, content, onAuthenticationFailed };
}

it("shares a document, begins with what it holds, and keeps it over a restart", async () => {
  let platform = await startServices();
  const document = JSON.stringify([
    { type: "title", children: [{ text: "Plan" }] },
    { type: "paragraph", children: [{ text: "Buy " }, { text: "tents", bold: true }] },
  ]);
  const { data } = await platform.callAsUser("POST", "/trainingdata/createDocument", {
    data: [{ workspaceid: workspaceId, document }],
  });
  const { id } = data.data[0];

  const [mia, ines] = [open(platform, id), open(platform, id)];
  const textOf = ({ content }: typeof mia) =>
    content.toDelta().map(({ insert }: { insert: Y.XmlText }) => insert.toDelta());
  await vi.waitFor(() =>
    expect(textOf(mia)).toEqual([
      [{ insert: "Plan" }],
      [{ insert: "Buy " }, { insert: "tents", attributes: { bold: true } }],
    ]),
  );
  expect(mia.content.toDelta()[0].insert.getAttribute("type")).toBe("title");
  await vi.waitFor(() => expect(ines.provider.isSynced).toBe(true));
  mia.content.toDelta()[0].insert.insert(4, " for May");
  await vi.waitFor(() => expect(textOf(ines)[0]).toEqual([{ insert: "Plan for May" }]));
  for (const close of closings.splice(0)) close();

  await platform.stop();
  platform = await startServices(platform.dataFolder);
  const later = open(platform, id);
  await vi.waitFor(() => expect(textOf(later)[0]).toEqual([{ insert: "Plan for May" }]));
  for (const close of closings.splice(0)) close();
  await platform.stopAndDelete();
});

it("refuses a wrong token", async () => {
  const platform = await startServices();
  const { onAuthenticationFailed, provider } = open(platform, "document", "wrong");
  await vi.waitFor(() => expect(onAuthenticationFailed).toHaveBeenCalled());
  expect(provider.isSynced).toBe(false);
  for (const close of closings.splice(0)) close();
  await platform.stopAndDelete();
});
