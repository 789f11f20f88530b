import type { Agent } from "@page/data/model/agents";

/** An entry of the tree. Further fields of the caller's record are kept. */
export interface TreeviewItem extends Partial<Pick<Agent, "agentType" | "mode" | "color" | "darkColor">> {
  /** A number for some documents, so compare ids as text. */
  id: string | number;
  /** Missing, empty or "root" at the top level. It is read only when the tree is built from a flat list. */
  parent?: string | number | null;
  name: string;
  /** A group: it can hold items, and others can be dropped on it. */
  droppable?: boolean;
  children?: TreeviewItem[];
  /** The name can't be edited in the row. */
  readOnly?: boolean;
  /** The extension of a document's file. */
  type?: string | null;
  description?: string | null;
  is_agent?: boolean;
  /** False when the agent was deleted. */
  is_agent_available?: boolean;
  /** The stored name of an agent's picture. */
  icon?: string | null;
}
