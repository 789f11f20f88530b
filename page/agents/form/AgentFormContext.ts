import { useFormCell } from "@kit/forms/formState";
import type { AgentFunction } from "@page/data/model/agents";
import type { ChatMessage } from "@page/data/model/chats";
import type { Benchmark } from "@page/data/model/evaluation";
import type {
  Authorisation,
  CommunicationService,
  CustomCodeExecutionEnvironment,
} from "@page/data/model/integrations";
import type { ReadBatchLog } from "@page/state/trainingLookups";
import { createContext, useContext, useRef, useSyncExternalStore } from "react";
import type { AgentField, AgentValues } from "./AgentValues";
import type { useAgentUploads } from "./useAgentUploads";
import type { useModels } from "./useModels";

export interface BenchmarkRun {
  batch: ReadBatchLog;
  /** Missing when the benchmark was deleted. */
  benchmark?: Benchmark;
}

/** What the sections of the form need to know besides the agent's values. */
export interface AgentFormFacts {
  isEdit: boolean;
  /** False for agents that write content or analyse business data. */
  isChatBot: boolean;
  isBusinessAnalyst: boolean;
  workspaceID: string;
  /** The agent's values as they were stored last. */
  initialMapValues: AgentValues;
  availableFunctions: readonly AgentFunction[];
  customCodeExecutionEnvironments: readonly CustomCodeExecutionEnvironment[];
  agentsChannels: readonly CommunicationService[];
  credentials: readonly Authorisation[];
  clearMemory: () => void;

  models: ReturnType<typeof useModels>;
  uploads: ReturnType<typeof useAgentUploads>;
  /** Comments of people on the agent's answers. */
  feedback: readonly ChatMessage[];
  /** The agent's benchmark runs, the newest first. */
  benchmarkRuns: readonly BenchmarkRun[];
}

export const AgentFormContext = createContext<AgentFormFacts | null>(null);

export function useAgentForm(): AgentFormFacts {
  const facts = useContext(AgentFormContext);
  if (!facts) throw new Error("A part of the agent's form stands outside of it");
  return facts;
}

/**
 * Reads some of the agent's values. The caller is drawn again only when one of these changes, and not at every key
 * press.
 */
export function useAgentValues<Field extends AgentField>(...fields: Field[]): Pick<AgentValues, Field> {
  const cell = useFormCell();
  const latest = useRef<Pick<AgentValues, Field>>(undefined);
  return useSyncExternalStore(cell.subscribe, () => {
    const values = cell().values as AgentValues;
    const held = latest.current;
    if (!held || fields.some((field) => held[field] !== values[field])) {
      latest.current = Object.fromEntries(fields.map((field) => [field, values[field]])) as Pick<AgentValues, Field>;
    }
    return latest.current as Pick<AgentValues, Field>;
  });
}
