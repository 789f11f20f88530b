import { beforeAll, beforeEach, describe, expect, it, onTestFinished, vi } from "vitest";
import type { GraphQLResponse } from "../GraphQLClient";
import type { Page, VersionedRecord } from "../model/notation";
import { platform } from "../testing/platform";
import { signInAs } from "../testing/signInAs";
import { holdBack } from "../testing/untilAnswered";
import { AgentFunctionService } from "./AgentFunctionService";
import { AgentService } from "./AgentService";
import { AppLogService } from "./AppLogService";
import { ArenaBattleService } from "./ArenaBattleService";
import { AuthorisationService } from "./AuthorisationService";
import { BatchJobLogService } from "./BatchJobLogService";
import { BenchmarkService } from "./BenchmarkService";
import { ChannelService } from "./ChannelService";
import { ChatMessageService } from "./ChatMessageService";
import { ChatService } from "./ChatService";
import { CronJobService } from "./CronJobService";
import { CustomCodeExecutionEnvironmentService } from "./CustomCodeExecutionEnvironmentService";
import { CustomExecutionEnvironmentService } from "./CustomExecutionEnvironmentService";
import { CustomPromptService } from "./CustomPromptService";
import { DatabaseConnectionService } from "./DatabaseConnectionService";
import { DictionaryItemService } from "./DictionaryItemService";
import { EntityAIService } from "./EntityAIService";
import { FolderService } from "./FolderService";
import { HostingService } from "./HostingService";
import { OutputStreamService } from "./OutputStreamService";
import { allPages, type Changes, type CreateInput } from "./recordOperations";
import { SiteService } from "./SiteService";
import { TrainingLogService } from "./TrainingLogService";
import { VirtualMachineService } from "./VirtualMachineService";

const workspaceID = crypto.randomUUID();

type Answer<R> = R | GraphQLResponse<Record<string, R>>;

interface Service<R extends VersionedRecord> {
  name: string;
  create(input: CreateInput<R>): Promise<Answer<R>>;
  update(id: string, changes: Changes<R>): Promise<Answer<R>>;
  delete?(id: string): Promise<Answer<R>>;
  list?(workspaceID: string): Promise<GraphQLResponse<Record<string, Page<R>>>>;
  input: CreateInput<R>;
  change: Changes<R>;
  /** What create, update and delete resolve to. */
  gives: string;
  /** The word under which it logs its failures. */
  logsAs?: string;
}

/** Checks the fields of one row; the table then holds rows of every type. */
const service = <R extends VersionedRecord>(row: Service<R>) => row as unknown as Service<VersionedRecord>;

const name = "First";
const renamed = [{ property: "name" as const, value: "Second" }];

const services = [
  service({
    name: "AgentService",
    create: AgentService.createAgent,
    update: AgentService.updateAgent,
    delete: AgentService.deleteAgent,
    list: AgentService.getBaseAgentsByWorkspaceID,
    input: { label: "First", goals: "", interpolationString: "", workspaceID },
    change: [
      { property: "label", value: "Second" },
      { property: "_version", value: 99 },
    ],
    gives: "response response response",
  }),
  service({
    name: "AgentFunctionService",
    create: AgentFunctionService.createAgentFunction,
    update: AgentFunctionService.updateAgentFunction,
    delete: AgentFunctionService.deleteAgentFunction,
    list: AgentFunctionService.getAgentFunctions,
    input: { name, description: "", workspaceID, parameters: "{}" },
    change: renamed,
    gives: "response response response",
  }),
  service({
    name: "HostingService",
    create: HostingService.createHosting,
    update: HostingService.updateHosting,
    delete: HostingService.deleteHosting,
    list: HostingService.getHostings,
    input: { name, type: "ollama", workspaceID },
    change: { name: "Second" },
    gives: "response response response",
  }),
  service({
    name: "ChatService",
    create: ChatService.createChat,
    update: ChatService.updateChat,
    delete: ChatService.deleteChat,
    list: ChatService.getChats,
    input: { name, workspaceID, creationTime: 1, activeMessageForAI: "m1" },
    change: [{ property: "activeMessageForAI", value: null }],
    gives: "response response response",
  }),
  service({
    name: "ChatMessageService",
    create: ChatMessageService.createChatMessage,
    update: ChatMessageService.updateChatMessage,
    input: { chatID: "c1", text: "", workspaceID, images: [] },
    change: [{ property: "status", value: "cancelled" }],
    gives: "response response",
  }),
  service({
    name: "OutputStreamService",
    create: OutputStreamService.createOutputStream,
    update: OutputStreamService.updateOutputStream,
    delete: OutputStreamService.deleteOutputStream,
    input: { content: "", type: "answerer", status: "pending", workspaceID },
    change: [{ property: "adminChecked", value: true }],
    gives: "record record record",
    logsAs: "OutputStream",
  }),
  service({
    name: "FolderService",
    create: FolderService.createFolder,
    update: FolderService.updateFolder,
    delete: FolderService.deleteFolder,
    list: FolderService.getFoldersByWorkspaceID,
    input: { name, parent: "root", workspaceID },
    change: renamed,
    gives: "response response response",
    logsAs: "Folder",
  }),
  service({
    name: "EntityAIService",
    create: EntityAIService.createEntity,
    update: EntityAIService.updateEntity,
    delete: EntityAIService.deleteEntity,
    list: EntityAIService.getEntitiesByWorkspaceID,
    input: { label: "First", type: "topic", workspaceID },
    change: [{ property: "label", value: "Second" }],
    gives: "record record record",
    logsAs: "EntityAI",
  }),
  service({
    name: "DictionaryItemService",
    create: DictionaryItemService.createDictionaryItem,
    update: DictionaryItemService.updateDictionaryItem,
    delete: DictionaryItemService.deleteDictionaryItem,
    list: DictionaryItemService.getDictionariesByWorkspaceID,
    input: { sourceText: "First", workspaceID },
    change: [{ property: "sourceText", value: "Second" }],
    gives: "record record response",
    logsAs: "DictionaryItem",
  }),
  service({
    name: "SiteService",
    create: SiteService.createSite,
    update: SiteService.updateSite,
    delete: SiteService.deleteSite,
    list: SiteService.getSitesByWorkspaceID,
    input: { name, url: "https://northwind.example", workspaceID },
    change: [{ property: "status", value: "pending" }],
    gives: "response response record",
    logsAs: "Site",
  }),
  service({
    name: "TrainingLogService",
    create: TrainingLogService.createTrainingLog,
    update: TrainingLogService.updateTrainingLog,
    delete: TrainingLogService.deleteTrainingLog,
    list: TrainingLogService.getTrainingLogsByWorkspaceID,
    input: { status: "dispatched", trainingConfig: "{}", workspaceID },
    change: [{ property: "lastActivation", value: 1 }],
    gives: "record record record",
    logsAs: "TrainingLog",
  }),
  service({
    name: "BatchJobLogService",
    create: BatchJobLogService.createBatchJobLog,
    update: BatchJobLogService.updateBatchJobLog,
    delete: BatchJobLogService.deleteBatchJobLog,
    list: BatchJobLogService.getBatchLogsByWorkspaceID,
    input: { status: "dispatched", type: "bm", batchConfig: "{}", workspaceID },
    change: renamed,
    gives: "record record record",
    logsAs: "BatchJobLog",
  }),
  service({
    name: "AppLogService",
    create: AppLogService.createAppLog,
    update: AppLogService.updateAppLog,
    delete: AppLogService.deleteAppLog,
    list: AppLogService.getAppLogsByWorkspaceID,
    input: { type: "import", event: "BULK_IMPORT", status: "dispatched", workspaceID },
    change: [{ property: "status", value: "completed" }],
    gives: "record record record",
    logsAs: "AppLog",
  }),
  service({
    name: "DatabaseConnectionService",
    create: DatabaseConnectionService.createDatabaseConnection,
    update: DatabaseConnectionService.updateDatabaseConnection,
    delete: DatabaseConnectionService.deleteDatabaseConnection,
    list: DatabaseConnectionService.getDatabaseConnections,
    input: { name, type: "mysql", host: "h", port: "1", username: "u", database: "d", workspaceID },
    change: { passwordSecret: `${workspaceID}/1` },
    gives: "response response response",
  }),
  service({
    name: "AuthorisationService",
    create: AuthorisationService.createAuthorisation,
    update: AuthorisationService.updateAuthorisation,
    delete: AuthorisationService.deleteAuthorisation,
    list: AuthorisationService.getAuthorisations,
    input: { name, type: "bearer", workspaceID },
    change: { name: "Second" },
    gives: "response response response",
  }),
  service({
    name: "ChannelService",
    create: ChannelService.createChannel,
    update: ChannelService.updateChannel,
    delete: ChannelService.deleteChannel,
    list: ChannelService.getChannels,
    input: { name, channel: "email", provider: "ses", workspaceID },
    change: { name: "Second" },
    gives: "response response response",
  }),
  service({
    name: "CustomCodeExecutionEnvironmentService",
    create: CustomCodeExecutionEnvironmentService.createCustomCodeExecutionEnvironment,
    update: CustomCodeExecutionEnvironmentService.updateCustomCodeExecutionEnvironment,
    delete: CustomCodeExecutionEnvironmentService.deleteCustomCodeExecutionEnvironment,
    list: CustomCodeExecutionEnvironmentService.getCustomCodeExecutionEnvironments,
    input: { name, staticDocs: "[]", workspaceID },
    change: { name: "Second" },
    gives: "response response response",
  }),
  service({
    name: "CustomExecutionEnvironmentService",
    create: CustomExecutionEnvironmentService.createCustomExecutionEnvironment,
    update: CustomExecutionEnvironmentService.updateCustomExecutionEnvironment,
    delete: CustomExecutionEnvironmentService.deleteCustomExecutionEnvironment,
    list: CustomExecutionEnvironmentService.getCustomExecutionEnvironmentsByWorkspaceID,
    input: { name, functionName: "f", workspaceID },
    change: renamed,
    gives: "response response record",
    logsAs: "CustomExecutionEnvironment",
  }),
  service({
    name: "VirtualMachineService",
    create: VirtualMachineService.createVirtualMachine,
    update: VirtualMachineService.updateVirtualMachine,
    delete: VirtualMachineService.deleteVirtualMachine,
    list: VirtualMachineService.getVirtualMachinesByWorkspaceID,
    input: { name, workspaceID },
    change: renamed,
    gives: "response response record",
    logsAs: "VirtualMachine",
  }),
  service({
    name: "CronJobService",
    create: CronJobService.createJob,
    update: CronJobService.updateJob,
    delete: CronJobService.deleteJob,
    list: CronJobService.getJobsByWorkspaceID,
    input: {
      name,
      schedule: { frequency: "DAILY", hour: 8, minute: 0, interval: null },
      status: "ACTIVE",
      workspaceID,
    },
    change: [{ property: "status", value: "PAUSED" }],
    gives: "response response record",
    logsAs: "Job",
  }),
  service({
    name: "CustomPromptService",
    create: CustomPromptService.createPrompt,
    update: CustomPromptService.updatePrompt,
    delete: CustomPromptService.deletePrompt,
    list: CustomPromptService.getCustomPromptsByWorkspaceID,
    input: { type: "1", scope: "1", label: "First", promptLength: 256, workspaceID },
    change: [{ property: "label", value: "Second" }],
    gives: "record record response",
    logsAs: "CustomPrompt",
  }),
  service({
    name: "ArenaBattleService",
    create: ArenaBattleService.createBattle_,
    update: ArenaBattleService.updateBattle,
    list: ArenaBattleService.getBattlesByWorkspace,
    input: { firstAgent: "a1", secondAgent: "a2", createdAt: "2026-01-01T00:00:00.000Z", workspaceID },
    change: [{ property: "winnerID", value: "a2" }],
    gives: "response response",
  }),
  service({
    name: "BenchmarkService",
    create: BenchmarkService.createBenchmark,
    update: BenchmarkService.updateBenchmark,
    delete: BenchmarkService.deleteBenchmark,
    list: BenchmarkService.getBenchmarksByWorkspaceID,
    input: { name, questions: [{ question: "q", answer: "a" }], workspaceID },
    change: [{ property: "questions", value: [] }],
    gives: "response response record",
    logsAs: "Benchmark",
  }),
];

/** The record in an answer, which is either a response or the record itself. */
function read(answer: Answer<VersionedRecord>, kind: string) {
  expect("data" in answer ? "response" : "record").toBe(kind);
  return "data" in answer ? Object.values(answer.data as Record<string, VersionedRecord>)[0] : answer;
}

const fieldsOfChange = (change: Changes<VersionedRecord>) => {
  const fields = Array.isArray(change)
    ? Object.fromEntries(change.map(({ property, value }) => [property, value]))
    : { ...change };
  delete fields._version;
  return fields;
};

beforeAll(() => signInAs("olivia"));

let errorLog: ReturnType<typeof vi.spyOn>;
beforeEach(() => {
  errorLog = vi.spyOn(console, "error").mockReturnValue();
});

describe.each(services)("$name", (service) => {
  const [created, updated, deleted] = service.gives.split(" ");

  it("creates, changes, lists and deletes a record", async () => {
    const record = read(await service.create(service.input), created);
    expect(record).toMatchObject({ ...service.input, id: expect.any(String), _version: 1 });

    const changed = read(await service.update(record.id, service.change), updated);
    expect(changed).toMatchObject({ ...service.input, ...fieldsOfChange(service.change), id: record.id, _version: 2 });

    if (service.delete) {
      const { id, _version, _deleted } = read(await service.delete(record.id), deleted);
      expect({ id, _version, _deleted }).toEqual({ id: record.id, _version: 3, _deleted: true });
    }
    if (service.list) {
      const { items } = Object.values((await service.list(workspaceID)).data)[0];
      expect(items.map(({ id }) => id)).toContain(record.id);
    }
  });

  it(
    service.logsAs ? "logs that it cannot change what is not there" : "leaves its failures to the caller",
    async () => {
      await expect(service.update(crypto.randomUUID(), service.change)).rejects.toThrow();
      const lines = errorLog.mock.calls
        .map(([line]: unknown[]) => String(line))
        .filter((line: string) => / (creating|updating|deleting) /.test(line));
      expect(lines).toEqual(service.logsAs ? [`Error updating ${service.logsAs}:`] : []);
    },
  );
});

it("takes a change and a deletion for done whose answers were lost", async () => {
  const { createPrompt, updatePrompt, deletePrompt } = CustomPromptService;
  const { id } = await createPrompt({ type: "1", scope: "1", label: "First", promptLength: 256, workspaceID });
  await platform.disturb("updateCustomPrompt", { effect: "lose", times: 1 });
  expect(await updatePrompt(id, { label: "Second" })).toMatchObject({ id, label: "Second" });
  await platform.disturb("updateCustomPrompt", { effect: "drop", times: 1 });
  await expect(updatePrompt(id, { label: "Third" })).rejects.toThrow();
  await platform.disturb("deleteCustomPrompt", { effect: "lose", times: 1 });
  expect((await deletePrompt(id)).data.deleteCustomPrompt).toMatchObject({ id, _deleted: true });

  const { createAgent, updateAgent, deleteAgent } = AgentService;
  const agent = (await createAgent({ label: "First", goals: "", interpolationString: "", workspaceID })).data
    .createAgent;
  await platform.disturb("updateAgent", { effect: "lose", times: 1 });
  expect((await updateAgent(agent.id, { label: "Second" })).data.updateAgent.label).toBe("Second");
  await platform.disturb("deleteAgent", { effect: "lose", times: 1 });
  expect((await deleteAgent(agent.id)).data.deleteAgent._deleted).toBe(true);
});

it("tells of a failed change soon when the platform has gone silent", async () => {
  const { createPrompt, updatePrompt } = CustomPromptService;
  const { id } = await createPrompt({ type: "1", scope: "1", label: "First", promptLength: 256, workspaceID });
  vi.useFakeTimers();
  const request = vi
    .spyOn(globalThis, "fetch")
    .mockResolvedValueOnce(Response.json({ data: { getCustomPrompt: { id } } }))
    .mockRejectedValueOnce(new Error("The connection was cut"))
    .mockReturnValue(new Promise(() => {}));
  onTestFinished(() => void vi.useRealTimers());
  const change = expect(updatePrompt(id, { label: "Second" })).rejects.toThrow("The connection was cut");
  await vi.waitFor(() => expect(request).toHaveBeenCalledTimes(3));
  await vi.advanceTimersByTimeAsync(10_000);
  await change;
});

it("keeps what two people change in one record at the same moment", async () => {
  const created = await AgentService.createAgent({ label: "First", goals: "", interpolationString: "", workspaceID });
  const { id } = created.data.createAgent;
  const writes = [holdBack("updateAgent", "Second"), holdBack("updateAgent", "Help")];
  const changes = [
    AgentService.updateAgent(id, ({ goals }) => ({ label: "Second", goals })),
    AgentService.updateAgent(id, ({ label }) => ({ label, goals: "Help" })),
  ];
  // Both have read the record before either writes.
  for (const { isHeld } of writes) await isHeld;
  for (const { send } of writes) await send();
  await Promise.all(changes);
  expect((await AgentService.readAllAgents(workspaceID)).find((agent) => agent.id === id)).toMatchObject({
    label: "Second",
    goals: "Help",
  });
});

it("reads every page of a list", async () => {
  const pages: Record<string, Page<string>> = {
    first: { items: ["a", "b"], nextToken: "second" },
    second: { items: [], nextToken: "third" },
    third: { items: ["c"], nextToken: null },
  };
  await expect(allPages(async (token = "first") => ({ data: { list: pages[token] } }))).resolves.toEqual([
    "a",
    "b",
    "c",
  ]);
});
