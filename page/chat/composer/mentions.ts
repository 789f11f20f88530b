import { _tools, type AgentTool } from "@page/controls/agentTools";
import type { CustomPrompt } from "@page/data/model/integrations";

/** What the user is about to name: a saved prompt behind "@" or a tool of the agent behind "~". */
export interface Mention {
  kind: "prompt" | "tool";
  query: string;
  /** Where its sign stands. */
  start: number;
}

/** A mention ends with the first blank or line break. */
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
