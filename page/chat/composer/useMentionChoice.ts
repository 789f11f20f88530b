import { useAppHelpers } from "@page/state/useAppHelpers";
import { type KeyboardEvent, useState } from "react";
import type { ChatInputProps } from "./ChatInputProps";
import { findMention, type Mention, matchingPrompts, matchingTools } from "./mentions";

export interface MentionEntry {
  id: string;
  name: string;
  description?: string;
  /** The text that replaces the mention. */
  text: string;
}

type Agent = Pick<ChatInputProps, "primaryAgentId" | "agentMode">;

/** Offers the agent's prompts and tools while the user types a mention. `replace` puts the chosen text in its place. */
export function useMentionChoice(agent: Agent, replace: (text: string, start: number, end: number) => void) {
  const { generatorConfigData } = useAppHelpers();
  const [mention, setMention] = useState<Mention>();
  const entries = mention ? entriesOf(mention) : [];

  function entriesOf({ kind, query }: Mention): MentionEntry[] {
    if (kind === "tool") return matchingTools(agent.agentMode, query).map((tool) => ({ ...tool, text: tool.id }));
    return matchingPrompts(generatorConfigData, agent.primaryAgentId, query).map(({ id, interpolationString }) => ({
      id,
      name: `@${interpolationString}`,
      text: interpolationString ?? "",
    }));
  }

  const close = () => setMention(undefined);

  function insert({ text }: MentionEntry) {
    if (!mention) return;
    const { start, query } = mention;
    replace(text, start, start + 1 + query.length);
    // Closed here, because the inserted text may hold an "@" or "~" itself.
    close();
  }

  /** Handles a key for the list. Returns whether the key was meant for it. */
  function takeKey(event: KeyboardEvent): boolean {
    if (entries.length === 0) return false;
    if (event.key === "Escape") close();
    else if (event.key === "Enter") insert(entries[0]);
    else if (event.key !== "ArrowUp" && event.key !== "ArrowDown") return false;
    event.preventDefault();
    return true;
  }

  return {
    kind: mention?.kind,
    entries,
    /** Must be called with the text before the caret after each change. */
    follow: (textBeforeCaret: string) => setMention(findMention(textBeforeCaret)),
    close,
    insert,
    takeKey,
  };
}
