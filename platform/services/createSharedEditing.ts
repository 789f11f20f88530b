import { mkdirSync } from "node:fs";
import { readFile, rename, writeFile } from "node:fs/promises";
import type { IncomingMessage } from "node:http";
import { join } from "node:path";
import type { Duplex } from "node:stream";
import { Hocuspocus } from "@hocuspocus/server";
import { WebSocketServer } from "ws";
import * as Y from "yjs";
import { basePaths, type PlatformContext, type TokenClaims } from "../context";
import { ToldAnswer } from "../control/Control";
import { RequestError } from "../http";
import type { DocumentStore } from "./documents/createDocumentStore";
import type { Block, Run } from "./documents/TrainingDocument";

type Documents = Pick<DocumentStore, "get">;

/**
 * Keeps one shared document for each room, whose name is the id of the edited document. Tests can disturb two steps:
 * "sharedEditing.join" when somebody sends a token, and "sharedEditing.message". For a message, "drop" closes the
 * connection, "fail" closes only the document, and "ignore" gives no answer. `matching` can be a document's id.
 */
export function createSharedEditing(
  { dataFolder, verifyToken, records, control }: PlatformContext,
  documents: Documents,
) {
  const folder = join(dataFolder, "shared-editing");
  mkdirSync(folder, { recursive: true });
  const fileOf = (room: string) => join(folder, `${encodeURIComponent(room)}.yjs`);
  let lastSave = Promise.resolve();
  let hasEnded = false;

  /** Saves run one after another, so that an older state never replaces a newer one. */
  function save(room: string, document: Y.Doc) {
    const file = fileOf(room);
    const saving = lastSave.then(async () => {
      if (hasEnded) return;
      await writeFile(`${file}.new`, Y.encodeStateAsUpdate(document), { flush: true });
      await rename(`${file}.new`, file);
    });
    lastSave = saving.catch(() => undefined);
    return saving;
  }

  async function load(room: string, document: Y.Doc) {
    const stored = await readFile(fileOf(room)).catch((error: NodeJS.ErrnoException) => {
      if (error.code !== "ENOENT") throw error;
    });
    if (stored) return Y.applyUpdate(document, stored);
    const blocks = documents.get(room)?.document;
    if (!blocks) return;
    document.transact(() => writeBlocks(document.get("content", Y.XmlText), blocks));
    // Stored before anybody sees the document. If it was filled a second time, the text would be in it twice.
    await save(room, document);
  }

  function checkMember({ sub }: TokenClaims, documentId: string, parameters: URLSearchParams) {
    const workspaceID = parameters.get("workspaceId") ?? "";
    const [user] = records.list("User", { owner: sub });
    const isMember =
      user &&
      (records.get("Workspace", workspaceID)?.userID === user.id ||
        records.list("UserWorkspaceType", { workspaceID, userID: user.id }).length > 0);
    if (!isMember) throw new RequestError(403, "Only members of the workspace edit its documents");
    if (!documents.get(documentId, workspaceID)) throw new RequestError(404, "The workspace has no such document");
  }

  const editing = new Hocuspocus({
    quiet: true,
    debounce: 200,
    maxDebounce: 1000,
    async onAuthenticate({ token, documentName, requestParameters }) {
      try {
        await control.meet("sharedEditing.join", () => documentName);
        checkMember(await verifyToken(token), documentName, requestParameters);
      } catch (error) {
        // An `Error` would be logged each time that a token has expired.
        throw { reason: (error as Error).message };
      }
    },
    async beforeHandleMessage({ documentName, connection }) {
      const isIgnored = await control
        .meet("sharedEditing.message", () => documentName)
        .then((disturbance) => disturbance?.effect === "ignore")
        .catch((error) => {
          if (error instanceof ToldAnswer) connection.webSocket.terminate();
          else connection.close({ code: 1011, reason: error.message });
          return true;
        });
      if (isIgnored) await new Promise(() => undefined);
    },
    onLoadDocument: ({ documentName, document }) => load(documentName, document),
    // Failures are handled here, because the server would let them end the process.
    onStoreDocument: ({ documentName, document }) =>
      save(documentName, document).catch((error) => console.error(`Document ${documentName} is not stored:`, error)),
  });
  const sockets = new WebSocketServer({ noServer: true });

  return {
    handleUpgrade(request: IncomingMessage, socket: Duplex, head: Buffer): boolean {
      if (request.url?.split("?")[0] !== basePaths.sharedEditing) return false;
      sockets.handleUpgrade(request, socket, head, (connection) => {
        // Without a listener an error, such as a malformed frame, would end the process.
        connection.on("error", () => connection.terminate());
        editing.handleConnection(connection, request);
      });
      return true;
    },
    async close() {
      await Promise.all([...editing.documents].map(([room, document]) => save(room, document)));
      hasEnded = true;
      editing.closeConnections();
      // The folder may be removed after this, so no save may be under way.
      await lastSave;
    },
  };
}

/** Writes blocks in the form that the editors share: an element is a text with properties, embedded in its parent. */
function writeBlocks(parent: Y.XmlText, nodes: (Block | Run)[]) {
  for (const node of nodes) {
    if (!isBlock(node)) {
      const { text, ...marks } = node;
      if (text) parent.insert(parent.length, text, marks);
      continue;
    }
    const { children, ...properties } = node;
    const element = new Y.XmlText();
    parent.insertEmbed(parent.length, element);
    for (const [name, value] of Object.entries(properties)) element.setAttribute(name, value as string);
    writeBlocks(element, children);
  }
}

const isBlock = (node: Block | Run): node is Block => Array.isArray(node.children);
