import { readLines } from "@page/controls/localModel/readLines";
import type { Agent, Hosting } from "@page/data/model/agents";

interface ModelMessage {
  role: "system" | "user" | "assistant";
  content?: string | null;
}

export interface LocalQuestion {
  hosting: Hosting;
  agent: Agent;
  /** All messages of the conversation, from the system message to the new question. */
  messages: ModelMessage[];
  signal: AbortSignal;
}

/** Asks the model server on the user's machine. Yields the whole answer so far each time it grows. */
export async function* askLocalModel({ hosting, agent, messages, signal }: LocalQuestion): AsyncGenerator<string> {
  const response = await fetch(`${hosting.endpoint}/api/chat`, {
    method: "POST",
    headers: { "Content-Type": "application/json" },
    signal,
    body: JSON.stringify({
      model: agent.llmBaseModel,
      messages,
      options: { temperature: agent.temperature || 0.7, num_ctx: agent.maxTokens || 8192, stop: ["</s>"] },
    }),
  });
  if (!response.body) throw new Error("The model server has sent no answer");
  let answer = "";
  for await (const lines of readLines(response.body)) {
    answer += lines.map(contentOf).join("");
    yield answer;
  }
}

function contentOf(line: string): string {
  // Some servers don't escape tabs and line ends in their texts.
  const parsed = parse(line) ?? parse(line.replaceAll("\t", "\\t").replaceAll("\r", "\\r"));
  return parsed?.message?.content ?? "";
}

function parse(line: string): { message?: ModelMessage } | undefined {
  try {
    return JSON.parse(line);
  } catch {
    return undefined;
  }
}
