import { createOnce } from "@page/controls/records/createOnce";
import type { Agent } from "@page/data/model/agents";
import { AgentService } from "@page/data/services/AgentService";
import { type CreateInput, givingRecord } from "@page/data/services/recordOperations";

const service = { create: givingRecord(AgentService.createAgent), update: givingRecord(AgentService.updateAgent) };

/** Whoever may try again gives the id: then both tries are for one agent. */
export const createAgent = (input: CreateInput<Agent>) => createOnce(service, { id: crypto.randomUUID(), ...input });
