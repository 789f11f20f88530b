import type { Agent } from "@page/data/model/agents";

/** An entry of the tree. What else the supplier's record holds travels along. */
export interface TreeviewItem extends Partial<Pick<Agent, "agentType" | "mode" | "color" | "darkColor">> {
  /** A number for some documents, so compare ids as text. */
  id: string | number;
  /** Missing, empty or "root" at the top. Read only where the tree is built from a flat list. */
  parent?: string | number | null;
  name: string;
  /** A group: it holds children and takes what is dropped on it. */
  droppable?: boolean;
  children?: TreeviewItem[];
  /** The name cannot be edited in its row. */
  readOnly?: boolean;
  /** The extension of a document's file. */
  type?: string | null;
  description?: string | null;
  is_agent?: boolean;
  /** False for an agent that is gone. */
  is_agent_available?: boolean;
  /** The stored name of an agent's picture. */
  icon?: string | null;
}
