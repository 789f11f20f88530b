import { _tools, type AgentTool } from "@page/controls/agentTools";
import type { CustomPrompt } from "@page/data/model/integrations";

/** A name that the user has begun to type: a saved prompt after "@", or a tool of the agent after "~". */
export interface Mention {
  kind: "prompt" | "tool";
  query: string;
  /** The position of the "@" or "~". */
  start: number;
}

/** Finds the mention at the caret. A blank or a line break ends a mention. */
export function findMention(textBeforeCaret: string): Mention | undefined {
  const start = Math.max(textBeforeCaret.lastIndexOf("@"), textBeforeCaret.lastIndexOf("~"));
  const query = textBeforeCaret.slice(start + 1);
  if (start < 0 || /[ \n]/.test(query)) return undefined;
  return { kind: textBeforeCaret[start] === "~" ? "tool" : "prompt", query, start };
}

export function matchingPrompts(prompts: readonly CustomPrompt[], agentId: string | undefined, query: string) {
  const searched = query.toLowerCase();
  return prompts.filter(
    ({ availableToAgents, interpolationString, label }) =>
      agentId &&
      availableToAgents?.includes(agentId) &&
      [interpolationString, label].some((text) => text?.toLowerCase().includes(searched)),
  );
}

export function matchingTools(mode: string | null | undefined, query: string): AgentTool[] {
  const searched = query.toLowerCase();
  return _tools.filter(
    (tool) =>
      (tool.mode === "all" || tool.mode === mode) &&
      [tool.id, tool.name].some((text) => text.toLowerCase().includes(searched)),
  );
}
