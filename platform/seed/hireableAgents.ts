/*
 * Builds the agents that a new installation starts with, and the few records that those agents
 * need. Those in the root workspace are templates and specialists, and those in the hireable
 * workspace are offered for hire. The lists give their agents no ids; hireableSeed joins the lists
 * at the end and numbers the agents by position. Functions, the database connection and the code
 * environment get fixed numbers instead, because agents and the stock template refer to them by
 * id. A reference and its record both call the id helper, so they agree as long as model and
 * number are the same.
 */
import type { NewRecord } from "../records/recordTypes";
import { type AgentFields, agent } from "./agents";
import { recordId } from "./ids";
import type { Seed } from "./Seed";

/** These numbers are higher than those of the workspaces' own records. */
const id = (model: Parameters<typeof recordId>[0], number: number) => recordId(model, 900 + number);

/** The templates with which a new agent starts. New workspaces get copies of them. */
const templates = [
  agent({
    workspaceID: "root",
    label: "Knowledge assistant",
    description: "Answers from the documents of the workspace",
    interpolationString: "Answer from the documents of this workspace. Say so when they hold no answer.",
    goals: "Give correct answers that name their source.",
    department: "GENERAL_PURPOSE",
    isDefault: true,
    isMultiLanguageEnabled: false,
    agentFunctions: [id("AgentFunction", 1)],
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
 * Sets the workspace that all agents for hire share and leaves the rest to agent, which the lists
 * for the root workspace call directly. The spread comes last, so a label or workspaceID among the
 * fields would replace the values before it; the Omit in the type makes the compiler reject both
 * in literals such as those below. Modes, skills and limits that a call leaves out are not filled
 * in here, so what they become is up to agent. No id is given either: hireableSeed adds it,
 * because the number is known only once the lists are joined.
 */
const hireable = (label: string, fields: Omit<AgentFields, "label" | "workspaceID">): NewRecord<"Agent"> =>
  agent({ workspaceID: "hireable", label, ...fields });

/** The records that are copied with an agent that needs credentials of the person who hires it. */
const stockTemplate = {
  fields: [
    {
      name: "shopKey",
      label: "Key of your shop",
      type: "authorisation",
      subType: "apikey",
      mandatory: true,
      description: "Reads what is ordered and what is on its way",
    },
    {
      name: "stockDatabase",
      label: "Stock database",
      type: "connection",
      subType: "postgressql",
      mandatory: true,
      description: "An account that can only read is enough",
    },
  ],
  resources: {
    dataSources: [
      {
        id: id("DatabaseConnection", 1),
        name: "Stock",
        description: "Articles, places and quantities",
        requiredSecrets: ["stockDatabase"],
      },
    ],
    executionEnvironments: [
      {
        id: id("CustomCodeExecutionEnvironment", 1),
        name: "Forecast",
        description: "Works out when an article runs out",
        requiredSecrets: ["shopKey", "stockDatabase"],
      },
    ],
    functions: [
      {
        id: id("AgentFunction", 2),
        name: "articlesOnOrder",
        description: "What suppliers have announced",
        requiredSecrets: ["shopKey"],
      },
      { id: id("AgentFunction", 3), name: "articlesInStock", description: "What lies in the warehouse now" },
    ],
  },
};

/**
 * The position in this list decides an agent's id. Three templates come first in hireableSeed, so
 * Recruiter has index 3 and number 4, which the id helper raises to 904, and Stock watcher, the
 * tenth here, gets 913. An entry added in the middle shifts the ids of all that follow, and one
 * added at the end still shifts the two specialists. An agent that brings other records with it
 * carries them as JSON text in agentHiringTemplate, as Stock watcher does. JSON.parse throws on
 * the text of Contract reader, so code that parses this field has to cope with that.
 */
const hireableAgents = [
  hireable("Recruiter", {
    description: "Reads applications and prepares interviews",
    interpolationString:
      "Compare applications with the job's description and suggest five questions for each interview.",
    goals: "Let the team talk to the right people first.",
    department: "HUMAN_RESOURCES",
    hasNER: true,
  }),
  hireable("Expense auditor", {
    description: "Checks expense reports against the travel policy and asks for what is missing",
    interpolationString: "Check each line against the policy. Ask for a receipt only when the policy wants one.",
    goals: "Reports are paid within a week.",
    department: "FINANCE_AND_ACCOUNTING",
    hasNER: true,
  }),
  hireable("Offer writer", {
    description: "Turns notes from a meeting into an offer with prices and terms",
    interpolationString: "Write the offer in one page: what, by when, for how much. Mark what the notes leave open.",
    goals: "The offer leaves on the day of the meeting.",
    mode: "chatter",
    department: "SALES",
    hasContentCreation: true,
    charting: true,
  }),
  // This agent has more skills than its card can show.
  hireable("Campaign studio", {
    description: "Plans a campaign and makes its texts, pictures and clips",
    interpolationString: "Ask for audience and date, propose three ideas, then make everything for the chosen one.",
    goals: "A campaign stands within a day.",
    mode: "chatter",
    department: "MARKETING",
    allowImagesGeneration: true,
    advancedImageGeneration: true,
    allowVideosGeneration: true,
    promptBuffering: true,
    hasContentCreation: true,
  }),
  hireable("Machine data analyst", {
    description: "Finds the causes of standstills in the plant data and draws them",
    interpolationString: "Write the query, run it and show the first rows. Never change data without being asked.",
    goals: "Answer with figures instead of guesses.",
    mode: "coder",
    department: "OPERATIONS",
    hasCode: true,
    hasMath: true,
    charting: true,
  }),
  hireable("Desk support", {
    description: "Helps colleagues with passwords, printers and new programs",
    interpolationString: "Ask what the screen says, then give one step at a time.",
    goals: "Half of all tickets end without a technician.",
    department: "INFORMATION_TECHNOLOGY",
    agentHiringTemplate: "",
  }),
  hireable("Returns desk", {
    description: "Decides on returns by the rules of the country and writes to the customer",
    interpolationString: "Ask for the order number and photos, then say what the customer can expect and by when.",
    goals: "Settle a return in one exchange of letters.",
    department: "CUSTOMER_SERVICE",
    hasModeration: true,
    allowAudiosGeneration: true,
  }),
  hireable("Market researcher", {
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
  hireable("Contract reader", {
    description: "Finds terms, dates and risks in contracts",
    interpolationString: "List parties, term, notice and anything unusual. You give no legal advice.",
    goals: "No notice date is missed.",
    department: "LEGAL_AND_COMPLIANCE",
    hasEntityExtraction: true,
    hasModeration: true,
    // This template was cut off when it was written.
    agentHiringTemplate: '{"fields": [{"name": "archive", ',
  }),
  hireable("Stock watcher", {
    description: "Says which articles run out, and orders them when you agree",
    interpolationString:
      "Compare stock with what is ordered. Name articles that run out within ten days, soonest first.",
    goals: "No order waits for stock.",
    department: "SUPPLY_CHAIN_MANAGEMENT",
    hasCode: true,
    agentHiringTemplate: JSON.stringify(stockTemplate),
  }),
  hireable("Status reporter", {
    description: "Collects the week's progress and writes the report",
    interpolationString: "Ask each owner for one sentence, then write the report: done, next, at risk.",
    goals: "The report is there on Friday at four.",
    mode: "planner",
    department: "PROJECT_MANAGEMENT",
    maxPlanningSteps: 5,
  }),
  hireable("Portal operator", {
    description: "Enters orders into portals that have no interface of their own",
    interpolationString: "Open the portal, enter the order exactly as given and read back what the screen says.",
    goals: "Nobody types an order twice.",
    mode: "computer",
    department: "GENERAL_PURPOSE",
  }),
];

/** These are copied into new workspaces, because the generator and the answerer can't work without them. */
const specialists = [
  agent({
    workspaceID: "root",
    label: "Content creator",
    description: "Writes texts from the documents of the workspace",
    interpolationString: "Write what is asked for, from the documents of this workspace and in plain words.",
    goals: "A text that can be used as it stands.",
    agentType: "ContentCreator",
    isGlobal: true,
  }),
  agent({
    workspaceID: "root",
    label: "Business analyst",
    description: "Answers questions from the documents of the workspace and names them",
    interpolationString: "Answer each question from the documents alone. Say which document an answer comes from.",
    goals: "No answer without a source.",
    agentType: "BusinessAnalyst",
    isGlobal: true,
  }),
];

/**
 * The parameters field holds a JSON Schema as text, so the schema is turned into a string once and
 * shared by today, articlesOnOrder and articlesInStock. It describes an object without properties,
 * that is, a call without arguments. For an empty set of properties, argumentsOf in
 * integrations.ts would give the same text. A function that comes to need an argument must get a
 * schema of its own, because a change here reaches all three. The script of articlesInStock fits
 * this: it has no placeholder, unlike that of openReturns in integrations.ts, which contains
 * :days.
 */
const noArguments = JSON.stringify({ type: "object", properties: {}, required: [] });

/**
 * Agents are numbered across the joined lists: templates get 901 to 903, agents for hire 904 to
 * 915 and specialists 916 and 917. The id comes after the spread, so it wins over one in the
 * fields. The same number may recur under another model, because the model's place in modelNames
 * is part of the id too. The stock template refers to functions 2 and 3, connection 1 and
 * environment 1, so these must stay here under those numbers and in the hireable workspace.
 * Function 1 is in root, beside the Knowledge assistant that uses it. Function 3 also needs
 * connection 1 for its script.
 */
export const hireableSeed: Seed = {
  Agent: [...templates, ...hireableAgents, ...specialists].map((fields, index) => ({
    ...fields,
    id: id("Agent", index + 1),
  })),
  AgentFunction: [
    {
      id: id("AgentFunction", 1),
      name: "today",
      description: "Gives the date and the time",
      parameters: noArguments,
      url: "https://time.velquora.example/now",
      requestType: "get",
      authorisationType: "none",
      workspaceID: "root",
    },
    {
      id: id("AgentFunction", 2),
      name: "articlesOnOrder",
      description: "Lists what suppliers have announced",
      parameters: noArguments,
      url: "https://shop.example/deliveries",
      requestType: "get",
      authorisationType: "apikey",
      workspaceID: "hireable",
    },
    {
      id: id("AgentFunction", 3),
      name: "articlesInStock",
      description: "Lists what lies in the warehouse",
      parameters: noArguments,
      isDatabaseScript: true,
      dbScript: "select article, quantity from stock order by quantity;",
      dbConnectionID: id("DatabaseConnection", 1),
      workspaceID: "hireable",
    },
  ],
  DatabaseConnection: [
    {
      id: id("DatabaseConnection", 1),
      name: "Stock",
      description: "Articles, places and quantities",
      type: "postgressql",
      host: "stock.example",
      port: "5432",
      username: "reader",
      passwordSecret: "",
      database: "stock",
      workspaceID: "hireable",
    },
  ],
  CustomCodeExecutionEnvironment: [
    {
      id: id("CustomCodeExecutionEnvironment", 1),
      name: "Forecast",
      description: "Works out when an article runs out",
      functionName: "",
      customExecutionCode: "print(days_left(stock, orders))\n",
      customExecutionSecrets: "[]",
      allowExternalAPI: true,
      hardcodedScript: true,
      workspaceID: "hireable",
    },
  ],
};
