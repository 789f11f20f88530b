/*
 * Finds out whether all writers have the same document. Each writer's screen is compared with
 * their own editor, and each editor with that of the first writer. If these agree, a fresh
 * connection loads the document from the platform, and this copy is compared too. An empty result
 * means that everything is equal. One call sees one moment, so playDocument repeats it until the
 * differences are gone or have lasted too long.
 */
import { HocuspocusProvider, HocuspocusProviderWebsocket } from "@hocuspocus/provider";
import { WebSocket } from "ws";
import * as Y from "yjs";
import { answerOf } from "./answerOf";
import type { Writer } from "./openWriter";
import { describeShared } from "./readPage";

/**
 * Compares the document on the screens, in the editors and on the platform. For each difference it returns both texts
 * with their names.
 */
export async function findDifferences(writers: readonly Writer[], platformOrigin: string): Promise<string[]> {
  const differences: string[] = [];
  function compare(name: string, text: string, otherName: string, otherText: string) {
    if (text !== otherText) differences.push(`${name}:\n${text}\n${otherName}:\n${otherText}`);
  }

  const readings = await Promise.all(writers.map((writer) => writer.read()));
  const [writer, reading] = [writers[0], readings[0]];
  for (const [index, { name }] of writers.entries()) {
    const other = readings[index];
    // Without a reading there is nothing to compare, so this counts as the only difference.
    if (!other || !reading) return [`${name} or ${writer?.name} sees no document, or the page does not answer`];
    compare(`shown to ${name}`, other.shown, `in ${name}'s editor`, other.meant);
    for (const field of ["layout", "blocks", "shared"] as const) {
      compare(`${field} of ${writer?.name}`, reading[field], `${field} of ${name}`, other[field]);
    }
  }
  // The platform is asked only when the writers agree, which saves a connection in each round
  // where edits are still arriving.
  if (writer && reading && !differences.length) {
    const given = await readAsNewcomer(writer.roomAddress(), platformOrigin);
    compare(`shared by ${writer.name}`, reading.shared, "given to a newcomer", given);
  }
  return differences;
}

/** The shared document as the platform sends it to somebody who opens it now. */
async function readAsNewcomer(roomAddress: string, platformOrigin: string): Promise<string> {
  const { pathname, search, searchParams } = new URL(roomAddress);
  const url = `${platformOrigin.replace("http", "ws")}${pathname}${search}`;
  const websocketProvider = new HocuspocusProviderWebsocket({ url, WebSocketPolyfill: WebSocket });
  const document = new Y.Doc();
  const syncing = new Promise<void>((onSynced) => {
    const name = searchParams.get("documentId") ?? "";
    const token = searchParams.get("token");
    new HocuspocusProvider({
      name,
      token,
      websocketProvider,
      document,
      awareness: null,
      onSynced: () => onSynced(),
    }).attach();
  });
  // After five seconds the wait ends anyway, and whatever has arrived by then is compared.
  await answerOf(syncing);
  websocketProvider.destroy();
  return describeShared(document.get("content", Y.XmlText));
}
