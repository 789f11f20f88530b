import { RequestError } from "../../http";
import type { RecordOf } from "../../records/recordTypes";
import type { Input } from "../access";
import { type KnowledgeChunk, searchKnowledge } from "../documents/knowledge";
import { requiredRecords, requiredText } from "../input";
import type { AgentTools } from "./AgentTools";
import { refuseIfAsked } from "./chatRequests";
import { composeAnswer } from "./composeAnswer";
import { logRequest } from "./logRequests";
import { readRequest } from "./requestWords";
import { endingOf, growingText } from "./writing";

/** One text of a stream. An answer from several documents has a text for each of them and a conclusion. */
interface StreamedText {
  text: string;
  activeDoc?: string;
}

/**
 * The endpoints "answerer" and "generator". They write their texts into the `OutputStream` that the page has created.
 */
export function createStreamEndpoints(tools: AgentTools) {
  const { records, documents, linkedOrigin, work } = tools;

  function start(
    type: "answerer" | "generator",
    input: Input,
    workspace: RecordOf<"Workspace">,
    prompt: string,
    texts: StreamedText[],
  ) {
    const id = requiredText(input, "streamid");
    if (records.get("OutputStream", id)?.workspaceID !== workspace.id) {
      throw new RequestError(404, `There is no stream ${id} to write into`);
    }
    const { asks } = readRequest(prompt);
    refuseIfAsked(asks);
    if (!asks.has("stay silent")) work.inBackground(write(id, asks, texts));
    const text = texts.map((part) => part.text).join("\n");
    work.inBackground(logRequest(records, { type, workspaceID: workspace.id, text }));
    return { streamid: id };
  }

  async function write(id: string, asks: ReturnType<typeof readRequest>["asks"], texts: StreamedText[]) {
    for (const { text, activeDoc } of texts) {
      const metadata = activeDoc ? JSON.stringify({ activeDoc }) : null;
      for await (const content of growingText(text, asks, work)) {
        if (!records.get("OutputStream", id)) return;
        await records.update("OutputStream", id, { content, metadata, status: "inProgress" });
      }
    }
    const status = endingOf(asks);
    if (status) await records.update("OutputStream", id, { status });
  }

  const answerTo = (message: string, workspaceId: string) =>
    composeAnswer({ message, workspaceId, documents: documents.list(workspaceId), linkedOrigin }).text;

  function textsByDocument(question: string, workspaceId: string): StreamedText[] {
    const bestByDocument = new Map<string, KnowledgeChunk>();
    for (const { chunk } of searchKnowledge(documents.list(workspaceId), readRequest(question).question)) {
      if (!bestByDocument.has(chunk.doc_id)) bestByDocument.set(chunk.doc_id, chunk);
    }
    return [...bestByDocument.values()]
      .slice(0, 3)
      .map((chunk) => ({ text: `**${chunk.title}**: ${chunk.raw_text}`, activeDoc: chunk.doc_id }));
  }

  return {
    answerer(input: Input, workspace: RecordOf<"Workspace">) {
      const question = requiredRecords(input, "questions")
        .map((entry) => requiredText(entry, "question"))
        .join(" ");
      const conclusion = { text: answerTo(question, workspace.id), activeDoc: "conclusion" };
      const texts = input.type === "topic" ? [...textsByDocument(question, workspace.id), conclusion] : [conclusion];
      return start("answerer", input, workspace, question, texts);
    },

    generator(input: Input, workspace: RecordOf<"Workspace">) {
      const prompt = requiredRecords(input, "prompts")
        .map((entry) => requiredText(entry, "text"))
        .join("\n");
      return start("generator", input, workspace, prompt, [{ text: answerTo(prompt, workspace.id) }]);
    },
  };
}
