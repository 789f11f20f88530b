/*
 * Builds the agents of a new data folder. Each one is a call of `agent`, which lays the given
 * fields over common defaults, so an entry shows only what sets it apart. The entries stand in
 * four lists, for the support workspace, for other cases, for templates and for agents to hire,
 * and the seed at the end joins them. Agents that other records refer to take their id from
 * `agentIds`; the rest have none. Topics are stored inside an agent as JSON text, so a later
 * change to a topic does not reach that copy.
 */
import type { NewRecord } from "../records/recordTypes";
import { agentIds, topicIds, userIds, workspaceIds } from "./ids";
import { topics } from "./knowledge";
import type { Seed } from "./Seed";

/**
 * Support owns the whole first list and the offline helper; finance and help own one agent each.
 * Templates and agents for hire belong to none of these and carry the plain words "root" and
 * "hireable" as their `workspaceID`.
 */
const { support, finance, help } = workspaceIds;

/** As the page keeps them: whole topic records with their ids as values. */
const allowedTopics = (...ids: string[]) =>
  JSON.stringify(topics.filter(({ id }) => ids.includes(id)).map((topic) => ({ ...topic, value: topic.id })));

/**
 * Made once, when the module loads, and shared by the service desk and the complaints agent.
 * `allowedTopics` filters the seeded topics, so the result follows their order rather than that of
 * the arguments, and an id that no topic has is dropped without an error. For the two ids of the
 * returns agent it gives a JSON array with those two topics, each with a `value` equal to its
 * `id`. A topic whose id is not in `topicIds` does not get in here.
 */
const everyTopic = allowedTopics(...Object.values(topicIds));

/**
 * `Partial` alone would let an entry leave out anything. The intersection with `Pick` gives the
 * five named fields back the form that `NewRecord` declares, so the compiler reports an entry that
 * forgets a required one. The `id` stays optional, which the templates and the agents for hire
 * rely on.
 */
type AgentFields = Partial<NewRecord<"Agent">> &
  Pick<NewRecord<"Agent">, "label" | "description" | "interpolationString" | "goals" | "workspaceID">;

/**
 * `fields` is spread last, so what an entry sets wins: the market researcher gets a `topK` of 20
 * but keeps the `docTopK` of 5, and the service desk has version 4 instead of 1. A field passed as
 * undefined would also replace its default. The two empty arrays are made anew in each call, so
 * agents do not share them.
 */
const agent = (fields: AgentFields): NewRecord<"Agent"> => ({
  agentType: "Chatbot",
  mode: "retriever",
  version: 1,
  temperature: 0.2,
  maxTokens: 2048,
  maxHistory: 10,
  topK: 5,
  docTopK: 5,
  hasMemory: true,
  hasTopicsContext: true,
  showDocumentsReferences: true,
  allowFeedback: true,
  allowDocsUpload: true,
  allowImagesUpload: true,
  agentFunctions: [],
  examples: [],
  ...fields,
});

/**
 * Some entries depend on other values. The planner's pool names three agents of this same list by
 * id, so removing one of them means changing the pool too. Its limit of five steps appears twice,
 * in the instructions and in `maxPlanningSteps`, and both should change together. Version 4 of the
 * service desk is the one that the latest completed benchmark run in the evaluation seed names.
 * `quickQuestions` is a single string with semicolons between the questions, so a question cannot
 * contain one. Only the service desk is marked as default here.
 */
const supportAgents = [
  agent({
    id: agentIds.desk,
    workspaceID: support,
    label: "Service desk",
    description: "Answers what customers ask about orders, delivery and returns",
    interpolationString:
      "You work at the service desk of Northwind, an outdoor shop. Answer from the company's documents, in plain words and with the first sentence as the answer.",
    goals: "Give the support team an answer that they can send on as it stands.",
    department: "CUSTOMER_SERVICE",
    isDefault: true,
    allowedTopics: everyTopic,
    quickQuestions: "How long can something be returned?; What does express delivery cost?; Who answers on Saturdays?",
    messageOnLaunch: "Hello! What does the customer want to know?",
    splashTitle: "Service desk",
    showSplashWhenEmpty: true,
    color: "#1F7A8C",
    darkColor: "#7FC8D6",
    emoji: "🎧",
    version: 4,
  }),
  agent({
    id: agentIds.returns,
    workspaceID: support,
    label: "Returns and repairs",
    description: "Decides whether an article can come back, and drafts the letter",
    interpolationString:
      "You handle returns and repairs for Northwind. Ask for the order number and photos when they are missing, then say what the customer can expect and by when.",
    goals: "Settle a return in one exchange of letters.",
    department: "CUSTOMER_SERVICE",
    allowedTopics: allowedTopics(topicIds.returns, topicIds.products),
    quickQuestions: "Can a used tent come back?; What does a new zip cost?",
    icon: "camp.png",
    color: "#B4562F",
    darkColor: "#E9A58A",
    version: 2,
  }),
  agent({
    id: agentIds.analyst,
    workspaceID: support,
    label: "Order analyst",
    description: "Turns order and support figures into tables and charts",
    interpolationString:
      "You analyse orders and support requests for Northwind. Show figures as a table first, then say in two sentences what stands out.",
    goals: "Make a trend visible before it becomes a complaint.",
    mode: "chatter",
    department: "OPERATIONS",
    charting: true,
    hasMath: true,
    color: "#5B5EA6",
    darkColor: "#B3B5E8",
  }),
  agent({
    id: agentIds.planner,
    workspaceID: support,
    label: "Case planner",
    description: "Splits a difficult case into steps and lets the other agents work on them",
    interpolationString:
      "You coordinate difficult cases. Make a plan of at most five steps, name the agent for each, and ask before you begin.",
    goals: "Bring a case to an end without anybody having to remember it.",
    mode: "planner",
    department: "CUSTOMER_SERVICE",
    agentsPool: [agentIds.desk, agentIds.returns, agentIds.analyst],
    maxPlanningSteps: 5,
    plannerExecutionAttempts: 2,
    plannerRequiresApprovalForPlanExecution: true,
    plannerApproverEmails: ["samir@northwind.example"],
    allowReplanning: true,
    color: "#3D7A4E",
    darkColor: "#9CD3AB",
  }),
  agent({
    id: agentIds.developer,
    workspaceID: support,
    label: "Shop engineer",
    description: "Explains and writes the small scripts around the shop",
    interpolationString:
      "You help the shop team with scripts. Write short, commented code and say how to try it without touching live orders.",
    goals: "Save the team an afternoon a week.",
    mode: "coder",
    department: "INFORMATION_TECHNOLOGY",
    hasCode: true,
    color: "#444B59",
    darkColor: "#B8C0D0",
  }),
  agent({
    id: agentIds.complaints,
    workspaceID: support,
    label: "Complaints",
    description: "Works on complaints with personal data: for the team leads only",
    interpolationString:
      "You assist the team leads with complaints. Keep names and addresses out of summaries that leave the team.",
    goals: "Answer every complaint within one working day.",
    department: "LEGAL_AND_COMPLIANCE",
    restrictedAccess: true,
    restrictedAccessUsers: [userIds.samir, userIds.ines],
    allowedTopics: everyTopic,
    color: "#9B2C3F",
    darkColor: "#E59AA6",
  }),
];

/** The name of the model provider that the local agent uses. */
export const localProvider = "This computer";

/**
 * The offline helper names its provider by `localProvider` and not by an id, so other code should
 * use that exported constant rather than repeat the text. It belongs to the support workspace like
 * the agents above, and the evaluation seed lets it fight battles and fail a benchmark run. The
 * bookkeeper and the guide give the other two workspaces an agent of their own.
 */
const otherAgents = [
  agent({
    id: agentIds.local,
    workspaceID: support,
    label: "Offline helper",
    description: "Answers with a model that runs on this computer",
    interpolationString: "You help the support team while the network is down. Keep it short.",
    goals: "Keep the desk open without a network.",
    mode: "chatter",
    department: "CUSTOMER_SERVICE",
    llmProvider: localProvider,
    llmBaseModel: "mistral",
  }),
  agent({
    id: agentIds.bookkeeper,
    workspaceID: finance,
    label: "Bookkeeper",
    description: "Matches payments with invoices and explains the difference",
    interpolationString: "You help the finance team to match payments with invoices. Name the invoice in each answer.",
    goals: "Close each month by its third working day.",
    department: "FINANCE_AND_ACCOUNTING",
  }),
  agent({
    id: agentIds.help,
    workspaceID: help,
    label: "Velquora guide",
    description: "Answers questions about the program itself",
    interpolationString:
      "You explain how to work with Velquora, step by step and with the names that the screens show.",
    goals: "Get people back to their work within a minute.",
    preventWidgetUsage: false,
  }),
];

/** What a new workspace gets copies of; the form of a new agent begins with the first. */
const templates = [
  agent({
    workspaceID: "root",
    label: "Knowledge assistant",
    description: "Answers from the documents of the workspace",
    interpolationString: "Answer from the documents of this workspace. Say so when they hold no answer.",
    goals: "Give correct answers that name their source.",
    department: "GENERAL_PURPOSE",
    isDefault: true,
  }),
  agent({
    workspaceID: "root",
    label: "Writer",
    description: "Drafts and shortens texts",
    interpolationString: "Write clear texts in the tone that is asked for. Offer one version, not three.",
    goals: "Deliver a text that needs no second round.",
    mode: "chatter",
    department: "MARKETING",
  }),
  agent({
    workspaceID: "root",
    label: "Coordinator",
    description: "Plans larger tasks and shares them out among the agents",
    interpolationString: "Split the task into steps, give each to the agent that suits it, and review the results.",
    goals: "Finish what needs more than one answer.",
    mode: "planner",
    department: "PROJECT_MANAGEMENT",
    maxPlanningSteps: 8,
    plannerRequiresApprovalForPlanExecution: true,
  }),
];

/**
 * These have no `id`, as nothing in the seeds refers to them. Each entry switches on only the
 * abilities that its work needs, on top of the defaults; for example the data engineer gets code,
 * maths and charts, while the contract reader stays a "retriever" with extraction and moderation
 * added.
 */
const hireable = [
  agent({
    workspaceID: "hireable",
    label: "Recruiter",
    description: "Reads applications and prepares interviews",
    interpolationString:
      "Compare applications with the job's description and suggest five questions for each interview.",
    goals: "Let the team talk to the right people first.",
    department: "HUMAN_RESOURCES",
    hasNER: true,
  }),
  agent({
    workspaceID: "hireable",
    label: "Market researcher",
    description: "Searches the web and sums up what it finds, with sources",
    interpolationString: "Search for recent sources, compare them and sum up in ten lines. Link each claim.",
    goals: "Replace a day of reading by ten minutes.",
    department: "RESEARCH_AND_DEVELOPMENT",
    allowInternetSearch: true,
    allowDeepInternetSearch: true,
    blender: true,
    charting: true,
    topK: 20,
  }),
  agent({
    workspaceID: "hireable",
    label: "Contract reader",
    description: "Finds terms, dates and risks in contracts",
    interpolationString: "List parties, term, notice and anything unusual. You give no legal advice.",
    goals: "No notice date is missed.",
    department: "LEGAL_AND_COMPLIANCE",
    hasEntityExtraction: true,
    hasModeration: true,
  }),
  agent({
    workspaceID: "hireable",
    label: "Picture studio",
    description: "Makes and edits pictures for the shop",
    interpolationString: "Ask for format and mood, then make one picture and describe it in a sentence.",
    goals: "A picture for each article on the day it arrives.",
    mode: "chatter",
    department: "MARKETING",
    allowImagesGeneration: true,
    advancedImageGeneration: true,
    allowVideosGeneration: true,
  }),
  agent({
    workspaceID: "hireable",
    label: "Data engineer",
    description: "Writes queries and small programs and runs them",
    interpolationString: "Write the query, run it and show the first rows. Never change data without being asked.",
    goals: "Answer with figures instead of guesses.",
    mode: "coder",
    department: "INFORMATION_TECHNOLOGY",
    hasCode: true,
    hasMath: true,
    charting: true,
  }),
];

/**
 * Spreading keeps the order inside each list, so the knowledge assistant stays ahead of the other
 * templates. Together the lists make 17 agents: 6, 3, 3 and 5.
 */
export const agentSeed: Seed = { Agent: [...supportAgents, ...otherAgents, ...templates, ...hireable] };
