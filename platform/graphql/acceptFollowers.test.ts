import { mkdtempSync, rmSync } from "node:fs";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { onUpdateChatMessageByChatIDEvent, onUpdateSite } from "@page/data/operations/GraphQLSubscriptions";
import { onUpdateWorkspaceSocket } from "@page/data/operations/SocketSubscriptions";
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from "vitest";
import { WebSocket } from "ws";
import { Control } from "../control/Control";
import { RequestError } from "../http";
import { RecordStore } from "../records/RecordStore";
import { Journal } from "../storage/Journal";
import { openKeyValueStore } from "../storage/openKeyValueStore";
import { createGraphQLApi } from "./createGraphQLApi";

const folder = mkdtempSync(join(tmpdir(), "followers-"));
const server = createServer();
const control = new Control();
const clients: WebSocket[] = [];
let journal: Journal;
let records: RecordStore;

beforeAll(async () => {
  journal = await Journal.open(join(folder, "journal"));
  records = new RecordStore(journal);
  const api = createGraphQLApi(records, {
    control,
    keyValueStore: (name) => openKeyValueStore(journal, name),
    // In these tests a token is just the person's subject.
    verifyToken: async (sub) => {
      if (sub) return { sub };
      throw new RequestError(401, "No token");
    },
  });
  server.on("upgrade", api.handleUpgrade);
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
});
beforeEach(() => control.reset());
afterEach(() => {
  for (const client of clients.splice(0)) client.terminate();
});
afterAll(async () => {
  server.close();
  await journal.close();
  rmSync(folder, { recursive: true });
});

interface Message {
  type: string;
  id?: string;
  payload?: { data?: Record<string, Record<string, unknown>>; errors?: { errorType: string; message: string }[] };
}

async function connect(token = "mia") {
  const { port } = server.address() as AddressInfo;
  const header = Buffer.from(JSON.stringify({ Authorization: token, host: "x" })).toString("base64");
  const address = `ws://127.0.0.1:${port}/graphql/realtime?header=${header}&payload=e30=`;
  const client = new WebSocket(address, "graphql-ws");
  clients.push(client);
  const messages: Message[] = [];
  client.on("message", (text) => messages.push(JSON.parse(String(text))));
  await new Promise((resolve) => client.on("open", resolve));
  const send = (message: object) => client.send(JSON.stringify(message));
  send({ type: "connection_init" });
  await vi.waitFor(() => expect(messages).toHaveLength(1));
  return {
    client,
    messages,
    send,
    names: () =>
      messages.flatMap(({ payload }) => Object.values(payload?.data ?? {}).map(({ text, name }) => text ?? name)),
  };
}

async function follow(query: string, variables: object = {}, token = "mia") {
  const connection = await connect(token);
  const extensions = { authorization: { Authorization: token, host: "x" } };
  connection.send({ id: "7", type: "start", payload: { data: JSON.stringify({ query, variables }), extensions } });
  await vi.waitFor(() => expect(connection.messages.map(({ type }) => type)).toContain("ka"));
  return connection;
}

const newMessage = (chatID: string) => records.create("ChatMessage", { chatID, workspaceID: "w", text: "..." });

it("acknowledges, keeps alive and sends each event in the document's selection", async () => {
  const { messages } = await follow(onUpdateChatMessageByChatIDEvent, { chatID: "c" });
  expect(messages.map(({ type }) => type)).toEqual(["connection_ack", "start_ack", "ka"]);

  const { id } = await newMessage("c");
  await records.update("ChatMessage", id, { text: "Hello" });
  await vi.waitFor(() => expect(messages).toHaveLength(4));
  const event = messages[3]?.payload?.data?.onUpdateChatMessageByChatIDEvent;
  expect(messages[3]).toMatchObject({ type: "data", id: "7" });
  expect(event).toMatchObject({ id, text: "Hello", _version: 2, humanFeedback: null });
});

it("sends only what the arguments and filters ask for, in order", async () => {
  const { names } = await follow(onUpdateChatMessageByChatIDEvent, { chatID: "mine" });
  const [mine, other] = await Promise.all([newMessage("mine"), newMessage("other")]);
  await Promise.all([
    records.update("ChatMessage", other.id, { text: "other" }),
    ...["1", "2", "3"].map((text) => records.update("ChatMessage", mine.id, { text })),
  ]);
  await vi.waitFor(() => expect(names()).toEqual(["1", "2", "3"]));

  const site = { url: "https://x.example", workspaceID: "w" };
  const [first, second] = await Promise.all(["a", "b"].map((name) => records.create("Site", { ...site, name })));
  const filter = { and: [{ id: { in: [first?.id] } }, { workspaceID: { eq: "w" } }] };
  const sites = await follow(onUpdateSite, { filter });
  for (const { id } of [second, first, second] as { id: string }[])
    await records.update("Site", id, { status: "active" });
  await vi.waitFor(() => expect(sites.names()).toEqual(["a"]));
});

it("sends workspaces, which hold their keys, to their members only", async () => {
  const { id: userID } = await records.create("User", { owner: "mia", user_email: "mia@x.example" });
  const common = { visibility: "shared", type: "flat", userID: "somebody" } as const;
  const own = await records.create("Workspace", { ...common, title: "Own", users: [userID] });
  const foreign = await records.create("Workspace", { ...common, title: "Foreign" });
  // The page sends a filter that the document doesn't declare.
  const { messages } = await follow(onUpdateWorkspaceSocket, { filter: { or: [{ id: { eq: foreign.id } }] } });
  await records.update("Workspace", foreign.id, { workspaceToken: "1" });
  await records.update("Workspace", own.id, { workspaceToken: "2" });
  await vi.waitFor(() => expect(messages).toHaveLength(4));
  expect(messages[3]?.payload?.data?.onUpdateWorkspaceEvent).toMatchObject({ title: "Own", workspaceToken: "2" });
});

it("says what is wrong and stays open", async () => {
  const { messages, send, client } = await connect();
  const start = (data: object | null, Authorization?: unknown) =>
    send({
      id: "1",
      type: "start",
      payload: { data: JSON.stringify(data), extensions: { authorization: { Authorization } } },
    });
  client.send("no JSON");
  send({ type: "dance" });
  start({ query: onUpdateSite }, undefined);
  start({ query: onUpdateSite }, 5);
  start({ query: "subscription A { nothing }" }, "mia");
  start({ query: "query A { listChats { nextToken } }" }, "mia");
  start(null, "mia");
  // If this was accepted, it would fail each time that anybody changes a site.
  start({ query: onUpdateSite, variables: { filter: { name: { in: null } } } }, "mia");
  await vi.waitFor(() => expect(messages).toHaveLength(9));
  expect(messages.slice(1).map(({ payload }) => payload?.errors?.[0]?.errorType)).toEqual([
    "UnsupportedOperation",
    "UnsupportedOperation",
    "UnauthorizedException",
    "UnauthorizedException",
    "BadRequest",
    "BadRequest",
    "BadRequest",
    "BadRequest",
  ]);
});

it("refuses a connection without a token", async () => {
  const { messages, client } = await connect("");
  expect(messages[0]).toMatchObject({ type: "connection_error", payload: { errors: [{ errorCode: 401 }] } });
  await vi.waitFor(() => expect(client.readyState).toBe(WebSocket.CLOSED));
});

it("loses, doubles, delays and cuts off events as a test wants it", async () => {
  const { names, client } = await follow(onUpdateChatMessageByChatIDEvent, { chatID: "d" });
  const { id } = await newMessage("d");
  const operation = "onUpdateChatMessageByChatIDEvent.event";
  for (const disturbance of [{ effect: "lose" }, { effect: "twice" }, { delayMs: 3_600_000 }]) {
    control.disturb({ operation, times: 1, ...disturbance });
  }
  await Promise.all(["lost", "double", "late", "next"].map((text) => records.update("ChatMessage", id, { text })));
  await vi.waitFor(() => expect(names()).toEqual(["double", "double", "next"]));
  control.reset(operation);
  await vi.waitFor(() => expect(names()).toEqual(["double", "double", "next", "late"]));
  control.disturb({ operation, effect: "drop" });
  await records.update("ChatMessage", id, { text: "never" });
  await vi.waitFor(() => expect(client.readyState).toBe(WebSocket.CLOSED));
});
