/*
 * Describes, as one constant, what surrounds the agents of a workspace: functions they can call,
 * connections, prompts, a scheduled job, a benchmark and the logs of past runs. Its times are
 * computed once, when the module loads, and so is the text of the fields that hold JSON. Times
 * come in three forms that must not be mixed: `createdAt` takes what `daysAgo` returns,
 * `creationTime` goes through `secondsOf`, and `lastActivation` is in milliseconds from
 * `Date.parse`. The hosting record holds the path of the model server without an origin, and
 * `pointToModelServer` recognises such a record by that ending.
 */
import { localModelServerPath } from "../services/createLocalModelServer";
import { localProvider } from "./agents";
import { agentIds, recordId, topicIds, userIds, workspaceIds } from "./ids";
import { daysAgo, type Seed, secondsOf } from "./Seed";

/**
 * Named like the field, so that each record can take it by shorthand; renaming it would mean
 * changing every use. The agent functions get it in the `map` behind their list instead, where it
 * comes after the spread and would win over a value of their own. That `map` also ends in a cast,
 * so a misspelt field in an agent function is less likely to be reported by the compiler than one
 * in the other lists.
 */
const workspaceID = workspaceIds.support;
/**
 * The benchmark needs an id known in advance, because the log of its run refers to it twice: in
 * the field `benchmarkID` and inside the JSON text of `batchConfig`. The compiler can't follow ids
 * into that text, so both places take this constant. The same log also repeats its agent in
 * `batchConfig` and its duration of 94 in `batchMeta`, and each pair has to be changed together.
 */
const benchmarkID = recordId("Benchmark", 1);

/** Tools, connections, jobs and logs of the support workspace. */
export const operationSeed: Seed = {
  AgentFunction: [
    {
      name: "findOrder",
      description: "Looks up an order by its number and says what state it is in",
      parameters: JSON.stringify({ type: "object", properties: { number: { type: "string" } }, required: ["number"] }),
      url: "https://api.northwind.example/orders",
      requestType: "get",
      authorisationType: "apikey",
      paramsAsPath: true,
    },
    {
      name: "askForAPerson",
      description: "Hands the chat to the support team when the customer asks for a person",
      isHandOffFn: true,
      handedOffToHumanOnCall: true,
      usersToHandOffTo: [userIds.mia],
    },
  ].map((fn) => ({ ...fn, workspaceID })) as Seed["AgentFunction"],
  Authorisation: [{ name: "Shop API", description: "Reads orders", type: "apikey", workspaceID }],
  Hosting: [
    {
      name: localProvider,
      description: "Models that run on this computer",
      type: "ollama",
      endpoint: localModelServerPath,
      modelName: "mistral",
      workspaceID,
    },
  ],
  DatabaseConnection: [
    {
      name: "Orders, read only",
      type: "postgresql",
      host: "db.northwind.example",
      port: "5432",
      username: "support_reader",
      database: "orders",
      ssl: true,
      workspaceID,
    },
  ],
  CommunicationService: [
    { name: "support_mail", channel: "email", provider: "ses", fromNumber: "", isActive: true, workspaceID },
    {
      name: "parcel_sms",
      channel: "sms",
      provider: "twilio",
      fromNumber: "+46 31 555 01 20",
      isActive: false,
      workspaceID,
    },
  ],
  CustomPrompt: [
    {
      type: "reply",
      label: "Reply to a customer",
      scope: "email",
      promptLength: 256,
      promptPlaceholder: "What does the customer want?",
      interpolationString: "Write a short, friendly reply to this customer: ",
      workspaceID,
    },
    {
      type: "handover",
      label: "Note for the next shift",
      scope: "summary",
      promptLength: 512,
      promptPlaceholder: "Paste the chat",
      interpolationString: "Sum up for a colleague what is done and what is open: ",
      availableToAgents: [agentIds.desk, agentIds.returns],
      workspaceID,
    },
  ],
  CronJob: [
    {
      name: "Refunds that are late",
      description: "Each working day before the team begins",
      agentID: agentIds.analyst,
      forcedPrompt: "List the returns that have waited longer than five working days for their refund.",
      schedule: { frequency: "DAILY", interval: 1, hour: 7, minute: 30 },
      timezone: "Europe/Stockholm",
      isActive: true,
      status: "ACTIVE",
      lastRunAt: daysAgo(0.5),
      nextRunAt: daysAgo(-0.5),
      workspaceID,
    },
  ],
  Benchmark: [
    {
      id: benchmarkID,
      name: "Everyday questions",
      description: "What customers ask most",
      questions: [
        { question: "How long can an article be returned?", answer: "Sixty days from the day of delivery." },
        { question: "What does express delivery cost?", answer: "14 euros." },
        { question: "How long is the warranty on a tent?", answer: "Five years." },
      ],
      creationTime: secondsOf(daysAgo(20)),
      workspaceID,
    },
  ],
  BatchJobLog: [
    {
      name: "Service desk, version 4",
      type: "bm",
      status: "completed",
      duration: 94,
      benchmarkID,
      agentID: agentIds.desk,
      agentVersion: 4,
      batchConfig: JSON.stringify({ benchmarkID, agentID: agentIds.desk }),
      batchMeta: JSON.stringify({ duration: 94 }),
      createdBy: userIds.ines,
      createdAt: daysAgo(4),
      workspaceID,
    },
  ],
  TrainingLog: [
    {
      name: "Order intents",
      description: "With the letters of spring",
      type: "nlpTraining",
      status: "completed",
      trainingIterations: 30,
      duration: 2640,
      lastActivation: Date.parse(daysAgo(1)),
      trainingConfig: JSON.stringify({ datasetOnly: false, baseModel: "none", topics: [topicIds.default] }),
      trainingMeta: JSON.stringify({}),
      createdBy: userIds.ines,
      createdAt: daysAgo(1),
      workspaceID,
    },
    {
      name: "Order intents, first try",
      type: "nlpTraining",
      status: "inError",
      trainingConfig: JSON.stringify({ datasetOnly: false, baseModel: "none", topics: [topicIds.default] }),
      createdBy: userIds.ines,
      createdAt: daysAgo(9),
      workspaceID,
    },
  ],
  AppLog: [
    {
      type: "documentImport",
      filename: "returns.csv",
      event: "Import of documents",
      status: "completed",
      createdBy: userIds.tomas,
      createdAt: daysAgo(5),
      workspaceID,
    },
  ],
};
