import { seedId } from "../../seed/ids";
import { handbook } from "./handbook";
import type { Block, TrainingDocument } from "./TrainingDocument";

/** The handbook as published documents of a workspace, with ids that tests and addresses can use. */
export const handbookDocuments = (workspaceid: string): TrainingDocument[] =>
  handbook.map(({ title, text }, index) => ({
    id: seedId(60, index + 1),
    workspaceid,
    type: "readComprehensionContent",
    title,
    folderid: "mrcRoot",
    document: [{ type: "title", children: [{ text: title }] }, ...blocksOf(text)],
    rawtext: text.trim(),
    topics: [],
    status: "published",
    embedding_status: "ready",
    completion_percentage: 100,
    _lastChangedAt: Date.now() - index,
  }));

/** Turns a text into blocks. The handbook has only headings, paragraphs and lists. */
function blocksOf(text: string): Block[] {
  const blocks: Block[] = [];
  for (const line of text.split("\n").filter(Boolean)) {
    const [, mark, words = line] = /^(## |- )(.*)$/.exec(line) ?? [];
    const children = [{ text: words }];
    const last = blocks.at(-1);
    if (mark !== "- ") blocks.push({ type: mark ? "heading-two" : "paragraph", children });
    else if (last?.type === "bulleted-list") last.children.push({ type: "list-item", children });
    else blocks.push({ type: "bulleted-list", children: [{ type: "list-item", children }] });
  }
  return blocks;
}
