import type { Agent } from "@page/data/model/agents";
import { AgentService } from "@page/data/services/AgentService";
import { createOnce } from "@page/data/services/createOnce";
import { type CreateInput, givingRecord } from "@page/data/services/recordOperations";

const service = { create: givingRecord(AgentService.createAgent), update: givingRecord(AgentService.updateAgent) };

/** Creates an agent. A caller that may try again passes an `id`, so that both tries create the same agent. */
export const createAgent = (input: CreateInput<Agent>) => createOnce(service, { id: crypto.randomUUID(), ...input });
