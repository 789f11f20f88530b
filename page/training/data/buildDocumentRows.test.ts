import type { EntityAI } from "@page/data/model/knowledge";
import type { TrainingDataDocument } from "@page/data/services/TrainingDataService";
import { expect, it, vi } from "vitest";
import { buildDocumentRows } from "./buildDocumentRows";

const topics = [{ id: "t1", label: "Returns" }] as EntityAI[];
const block = (type: string, text: string) => ({ type, children: [{ text }] });
const read = (document: object, isLarge = true) =>
  buildDocumentRows([{ id: "1", workspaceid: "w", ...document } as TrainingDataDocument], topics, isLarge)[0];

it.each([
  {
    name: "a conversation with labels and topics, each once",
    document: {
      type: "conversationalTraining",
      document: [block("title", "Letters"), block("paragraph", "Where is it?")],
      trainingdata: { data: [{ UniqueEntities: ["ORDER", "Returns"] }, { UniqueEntities: ["ORDER"] }, {}] },
      topics: ["t1", "unknown"],
    },
    row: { title: "Letters", document: expect.stringContaining("Where is it?"), meta: "ORDER, Returns", type: "SFT" },
  },
  {
    name: "a document without a title, its blocks as text",
    document: { type: "generativeTraining", document: JSON.stringify([block("paragraph", "Text")]), topics: null },
    row: { title: "No Title", meta: "", type: "DPO" },
  },
  {
    name: "an imported file, under a number for an id",
    document: { id: 4711, title: "chats of may", external_path: "s3://files/chats.jsonl", document: null },
    row: { id: "4711", title: "chats of may", document: "Imported file" },
  },
])("shows $name", ({ document, row }) => expect(read(document)).toMatchObject(row));

it("leaves out what holds a title alone, and shows only titles on narrow windows", () => {
  expect(read({ document: [block("title", "Empty")] })).toBeUndefined();
  expect(read({ document: null })).toBeUndefined();
  const letter = { document: [block("title", "Letter"), block("paragraph", "")] };
  expect(read(letter, false)).toEqual({ id: "1", title: "Letter", actions: " " });
});

it("says which document can't be read, in place of failing for all", () => {
  vi.spyOn(console, "error").mockReturnValue();
  expect(read({ document: [block("title", "Broken"), null] })).toMatchObject({ title: "This document can't be read" });
});
