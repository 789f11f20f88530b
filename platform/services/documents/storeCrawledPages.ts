/*
 * Turns the handbook's sections into pages below a site's url and writes them one by one to the
 * document store, where a page the workspace already has under the same address is updated and the
 * others are created.
 */
import type { RecordOf } from "../../records/recordTypes";
import type { DocumentStore } from "./createDocumentStore";
import { handbook } from "./handbook";
import type { TrainingDocument } from "./TrainingDocument";

/** Adds some pages of a crawled site to the knowledge hub, or updates their text. */
export async function storeCrawledPages(documents: DocumentStore, { url, topics, workspaceID }: RecordOf<"Site">) {
  const known = documents.list(workspaceID);
  const pages: TrainingDocument[] = [];
  for (const { title, text } of handbook) {
    // One slash at the end of the url is dropped, and "Returns and refunds" becomes
    // "returns-and-refunds".
    const address = `${url.replace(/\/$/, "")}/help/${title.toLowerCase().replace(/\W+/g, "-")}`;
    const page = {
      workspaceid: workspaceID,
      type: "readComprehensionUrl",
      title: address,
      external_path: address,
      rawtext: text.trim(),
      topics: JSON.parse(topics ?? "null") ?? [],
      status: "published",
    };
    // The address identifies a page, so a second crawl updates it and adds no twin.
    const earlier = known.find(({ external_path }) => external_path === address);
    pages.push(await (earlier ? documents.update(earlier.id, workspaceID, page) : documents.create(page)));
  }
  return pages;
}
