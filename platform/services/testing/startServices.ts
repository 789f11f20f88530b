import { mkdtempSync } from "node:fs";
import { rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { PlatformContext } from "../../context";
import { Control } from "../../control/Control";
import { RequestError } from "../../http";
import { RecordStore } from "../../records/RecordStore";
import { answerRequests } from "../../server/answerRequests";
import { loadCertificate } from "../../server/certificate";
import { listenOnOnePort } from "../../server/listenOnOnePort";
import { Journal } from "../../storage/Journal";
import { openKeyValueStore } from "../../storage/openKeyValueStore";
import { createWork } from "../../work";
import { createServices } from "../createServices";

export const sessionToken = "the-token-of-somebody-signed-in";
export const workspaceId = "workspace";
export const workspaceToken = "the-token-of-the-workspace";

export type TestServices = Awaited<ReturnType<typeof startServices>>;

/** Starts the services on a port of their own, with real records but without the sign-in and GraphQL. */
export async function startServices(dataFolder = mkdtempSync(join(tmpdir(), "services-"))) {
  const journal = await Journal.open(join(dataFolder, "journal"));
  const records = new RecordStore(journal);
  const server = await listenOnOnePort(0, await loadCertificate(dataFolder));
  const origin = `http://127.0.0.1:${server.port}`;
  const published: { id: string; embedding_status: string }[] = [];
  const context: PlatformContext = {
    dataFolder,
    origin,
    // The plain http address, so that files can be read without a trusted certificate.
    secureOrigin: origin,
    keyValueStore: (name) => openKeyValueStore(journal, name),
    records,
    async verifyToken(token) {
      if (token?.replace(/^Bearer /, "") !== sessionToken) throw new RequestError(401, "The token is wrong");
      return { sub: "somebody" };
    },
    registerUser: async () => undefined,
    publishEmbedding: (progress) => published.push(progress),
    control: new Control(),
    work: createWork(10),
    keys: { supportToken: "support", ssoToken: "sso", confirmationLinkKey: "abc" },
  };
  const services = createServices(context);
  server.serve({
    request: answerRequests({
      routes: services.routes,
      control: context.control,
      takeOver: (request, response) => services.handleRequest?.(request, response) ?? false,
      otherwise: ({ url }) => {
        throw new RequestError(404, `Nothing answers ${url.pathname}`);
      },
    }),
    upgrade: (request, socket, head) => {
      if (!services.handleUpgrade(request, socket, head)) socket.destroy();
    },
  });
  if (!records.get("Workspace", workspaceId)) {
    await records.create("Workspace", {
      id: workspaceId,
      title: "Northwind Support",
      visibility: "shared",
      type: "flat",
      userID: "olivia",
      workspaceToken,
    });
  }

  const call = (headers: Record<string, string>) => async (method: string, path: string, body?: unknown) => {
    const reply = await fetch(`${origin}${path}`, { method, headers, body: JSON.stringify(body) });
    return { status: reply.status, data: await reply.json() };
  };

  return {
    origin,
    dataFolder,
    records,
    published,
    control: context.control,
    callAsUser: call({ authorization: `Bearer ${sessionToken}` }),
    callAsWorkspace: call({ "x-api-key": workspaceToken }),
    call,
    async stop() {
      context.work.end();
      context.control.reset();
      await services.close?.();
      await server.close();
      await journal.close();
    },
    async stopAndDelete() {
      await this.stop();
      await rm(dataFolder, { recursive: true });
    },
  };
}
