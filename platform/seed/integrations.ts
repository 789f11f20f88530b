/*
 * Describes what the support workspace can reach beyond its documents: functions, credentials,
 * model hosts, databases, code environments, desktops, channels, prompts and timed jobs. The
 * records are tied together by the fixed ids from ids.ts, so a function can name its
 * authorisation, connection or hook wherever that record stands. Credentials are not written here;
 * the records hold names under which they are kept. The times of the jobs are worked out when the
 * module loads. At 06:00 UTC on 10 March, going back seven and a half hours gives 9 March, so the
 * daily job last ran on the 9th at 07:30 and runs next on the 10th.
 */
import { localModelServerPath } from "../services/createLocalModelServer";
import {
  agentIds,
  authorisationIds,
  channelIds,
  connectionIds,
  documentIds,
  functionIds,
  hookIds,
  promptIds,
  userIds,
  workspaceIds,
} from "./ids";
import { daysAgo, type Seed } from "./Seed";

/**
 * Every record in integrationSeed belongs to this workspace. The functions are typed without the
 * field and get it in a map at the end, as the authorisations do; the other records name it
 * themselves. The id is also the first part of each name that secretOf builds and a folder in the
 * path of the refund script, so another workspace here changes those names and that path as well.
 * An authorisation of type oauth keeps its secret's name in clientSecret. The others get theirs in
 * tokenSecret, through a spread that adds nothing when its condition is false.
 */
const workspaceID = workspaceIds.support;

/** The name of the model provider that the local agent uses. */
export const localProvider = "This_computer";

/** The last time that it was 07:30, plus this many days. */
const halfPastSeven = (days: number) => `${daysAgo(7.5 / 24 - days).slice(0, 10)}T07:30:00.000Z`;

/** The name under which the secrets service keeps a record's credential. */
const secretOf = (id: string) => `${workspaceID}/${id}`;

/**
 * Turns pairs of name and description into the JSON Schema text that a function's parameters field
 * holds. Each argument gets the type string, even a count such as the days of openReturns. Its
 * name has to match the placeholder :days in that function's script. Without a second argument the
 * default lists the keys of properties, so all are required; createReturn passes only number,
 * which makes reason optional. The compiler accepts any strings in required, so a misspelt name
 * there goes unnoticed. The functions for pages and chat steps don't use this helper and have no
 * parameters.
 */
const argumentsOf = (properties: Record<string, string>, required = Object.keys(properties)) =>
  JSON.stringify({
    type: "object",
    properties: Object.fromEntries(
      Object.entries(properties).map(([name, description]) => [name, { type: "string", description }]),
    ),
    required,
  });

/**
 * Calls argumentsOf without a list of required names, so the result is an object schema whose one
 * property, number, is a string and is required. The description carries the sample 20377, an
 * order that also stands in the seeded returns.csv with 6 days, so the sample fits the other data.
 * Only findOrder uses this schema. createReturn also has an argument called number but builds its
 * own schema, because it adds a reason that may be left out; a change to the wording here does not
 * reach it.
 */
const orderNumber = argumentsOf({ number: "The order's number, e.g. 20377" });

/** At least one function of each kind: API requests, database scripts, code, pages and chat steps. */
const functions: Omit<NonNullable<Seed["AgentFunction"]>[0], "workspaceID">[] = [
  {
    id: functionIds.findOrder,
    name: "findOrder",
    description: "Looks up an order by its number and says what state it is in",
    parameters: orderNumber,
    url: "https://api.northwind.example/orders",
    requestType: "get",
    authorisationType: "apikey",
    authorisationID: authorisationIds.shop,
    paramsAsPath: true,
    headers: "{}",
    staticArgs: "{}",
    model: "speed",
  },
  {
    id: functionIds.createReturn,
    name: "createReturn",
    description: "Opens a return for an order and sends the customer the label",
    parameters: argumentsOf({ number: "The order's number", reason: "Why it comes back, in the customer's words" }, [
      "number",
    ]),
    url: "https://api.northwind.example/returns",
    requestType: "post",
    authorisationType: "bearer",
    authorisationID: authorisationIds.carrier,
    headers: JSON.stringify({ Accept: "application/json" }),
    staticArgs: JSON.stringify({ channel: "agent", label: true }),
    jsonPathExtractor: "$.return.label",
    scope: "customer",
    isCallbackFn: true,
    model: "accuracy",
  },
  {
    id: functionIds.openReturns,
    name: "openReturns",
    description: "Lists the returns that wait for their refund",
    parameters: argumentsOf({ days: "How many days they have waited at least" }),
    isDatabaseScript: true,
    dbConnectionID: connectionIds.orders,
    dbScript:
      "select number, customer, received_on\nfrom returns\nwhere refunded_on is null\n  and received_on < current_date - :days\norder by received_on;",
  },
  {
    id: functionIds.workingDays,
    name: "workingDays",
    description: "Counts the working days between two dates",
    parameters: argumentsOf({ from: "The first day, as 2026-03-01", to: "The last day" }),
    isCodeTemplate: true,
    codeExecutionEnvironmentID: hookIds.refundTable,
  },
  {
    id: functionIds.returnForm,
    name: "returnForm",
    description: "Asks for the order number and the reason of a return",
    isHtmlFn: true,
    isHtmlRedirectFn: false,
    htmlScript:
      '<form>\n  <label>Order number <input name="number" required></label>\n  <label>What is wrong? <textarea name="reason"></textarea></label>\n  <button>Send</button>\n</form>',
    htmlFormOnSuccessfulSubmitMessage: "Thank you! The label is on its way to you.",
    htmlFormOnFailedSubmitMessage: "That did not work. Is the order number right?",
  },
  {
    id: functionIds.trackParcel,
    name: "trackParcel",
    description: "Opens the carrier's page when somebody wants to follow a parcel",
    isHtmlFn: true,
    isHtmlRedirectFn: true,
    htmlUrl: "https://tracking.northwind.example",
  },
  {
    id: functionIds.suggestSizes,
    name: "suggestSizes",
    description: "Offers the size guide when somebody is not sure of a size",
    isChatFn: true,
    chatAction: "suggestion",
    chatScript: "Would you like to see our size guide?",
  },
  {
    id: functionIds.askForAPerson,
    name: "askForAPerson",
    description: "Hands the chat to the support team when the customer asks for a person",
    isChatFn: true,
    chatAction: "humanSupport",
    chatScript: "One moment please, a colleague takes over.",
    isHandOffFn: true,
    handedOffToHumanOnCall: true,
    usersToHandOffTo: [userIds.mia, userIds.lena],
  },
];

/**
 * The staticDocs field of the refund_table hook takes a list of documents as JSON text, here with
 * a single entry. The entry stands for note 6 in knowledge.ts: both ids come from seedId with 61
 * and 6 and end in 000000000006, and both titles are refunds. The path has to name the same file
 * as that note's external_path, but it starts at the folder imported_doc_files, while the note's
 * path has the scheme and the bucket in front. Renaming the file, changing the note's number or
 * moving it to another workspace therefore needs a change in both places. The function workingDays
 * runs in this same hook.
 */
const refundScript = JSON.stringify([
  { id: documentIds.refundScript, title: "refunds", external_path: `imported_doc_files/${workspaceID}/refunds.py` },
]);

/** The services and programs that agents can use besides the knowledge hub. */
export const integrationSeed: Seed = {
  AgentFunction: functions.map((fn) => ({ ...fn, workspaceID })),
  Authorisation: (
    [
      { id: authorisationIds.shop, name: "Shop interface", description: "Reads orders and returns", type: "apikey" },
      { id: authorisationIds.carrier, name: "Carrier", description: "Books labels", type: "bearer" },
      {
        id: authorisationIds.accounting,
        name: "Accounting",
        description: "Reads invoices of the last ten years",
        type: "oauth",
        clientId: "northwind-support",
        clientSecret: secretOf(authorisationIds.accounting),
        authorizationBaseUrl: "https://accounts.northwind.example/authorize",
        tokenBaseUrl: "https://accounts.northwind.example/token",
        grantType: "client_credentials",
        scope: "invoices.read",
        staticArgs: JSON.stringify({ audience: "invoices" }),
      },
      {
        id: authorisationIds.desktop,
        name: "Warehouse portal",
        description: "For the agents that work on a desktop",
        type: "username_and_password",
      },
      { id: authorisationIds.sizes, name: "SIZES_TOKEN", type: "env" },
    ] as const
  ).map((authorisation) => ({
    ...authorisation,
    ...(authorisation.type !== "oauth" && { tokenSecret: secretOf(authorisation.id) }),
    createdBy: userIds.ines,
    workspaceID,
  })),
  Hosting: [
    {
      name: localProvider,
      description: "Models that run on this computer",
      type: "ollama",
      endpoint: localModelServerPath,
      modelName: "mistral",
      workspaceID,
    },
    {
      name: "Company_cloud",
      description: "Answers that must stay in Europe",
      type: "azure_openai",
      endpoint: "https://northwind.openai.example",
      apiVersion: "2024-10-21",
      modelName: "support-large",
      customModel: true,
      workspaceID,
    },
    { name: "Research_key", type: "anthropic", workspaceID },
    { name: "Warehouse_server", type: "local", endpoint: "https://models.northwind.example", workspaceID },
  ],
  MCP: [
    {
      name: "Tickets",
      description: "Reads and writes support tickets",
      version: "1.2",
      endpoint: "https://tickets.northwind.example/mcp",
      toolsAvailable: true,
      workspaceID,
    },
  ],
  DatabaseConnection: [
    {
      id: connectionIds.orders,
      name: "Orders, read only",
      description: "A copy that is at most an hour old",
      type: "postgressql",
      host: "db.northwind.example",
      port: "5432",
      username: "support_reader",
      passwordSecret: secretOf(connectionIds.orders),
      database: "orders",
      ssl: true,
      workspaceID,
    },
    {
      id: connectionIds.stock,
      name: "Stock",
      type: "mysql",
      host: "stock.northwind.example",
      port: "3306",
      username: "agents",
      passwordSecret: secretOf(connectionIds.stock),
      database: "",
      workspaceID,
    },
  ],
  CustomCodeExecutionEnvironment: [
    {
      id: hookIds.refundTable,
      name: "refund_table",
      description: "Sums up refunds by week and country",
      functionName: "northwind-tables",
      availableLibraries: "pandas, numpy",
      customExecutionInstructions: "Give the result as a table with one row for each week.",
      customExecutionCode: 'import pandas as pd\n\nframe = pd.DataFrame(rows)\nprint(frame.groupby("week").sum())\n',
      customExecutionSecrets: JSON.stringify([authorisationIds.shop]),
      staticDocs: refundScript,
      allowExternalAPI: true,
      hardcodedScript: false,
      isTemplate: true,
      createdBy: userIds.ines,
      workspaceID,
    },
    // A hook that runs in the default environment and has no description.
    {
      id: hookIds.sizeCharts,
      name: "size_charts",
      functionName: "",
      customExecutionCode: "print(chart(size))\n",
      hardcodedScript: true,
      workspaceID,
    },
  ],
  CustomExecutionEnvironment: [
    {
      name: "Tables",
      description: "For figures: pandas, numpy and a gigabyte of memory",
      functionName: "northwind-tables",
      availableLibraries: "pandas, numpy",
      ip: "10.20.0.14",
      port: "8080",
      workspaceID,
    },
  ],
  VirtualMachine: [
    { name: "Order desk", description: "Has the warehouse portal open", ip: "10.20.0.31", port: "5050", workspaceID },
    { name: "Spare desk", ip: "10.20.0.32", port: "5051", workspaceID },
  ],
  CommunicationService: [
    {
      id: channelIds.mail,
      name: "support_mail",
      description: "Answers from support@northwind.example",
      channel: "email",
      provider: "ses",
      fromNumber: "",
      isActive: true,
      workspaceID,
    },
    {
      id: channelIds.sms,
      name: "parcel_sms",
      channel: "sms",
      provider: "twilio",
      senderid: "AC5eed20377",
      fromNumber: "+46 31 555 01 20",
      tokenSecret: secretOf(channelIds.sms),
      isActive: false,
      workspaceID,
    },
    {
      id: channelIds.whatsapp,
      name: "shop_whatsapp",
      channel: "whatsapp",
      provider: "whatsapp",
      senderid: "109382",
      tokenSecret: secretOf(channelIds.whatsapp),
      isActive: true,
      workspaceID,
    },
  ],
  CustomPrompt: [
    {
      id: promptIds.reply,
      type: "reply_to_a_customer",
      label: "Reply to a customer",
      scope: "reply_to_a_customer",
      promptLength: 256,
      promptPlaceholder: "What does the customer want?",
      interpolationString: "Write a short, friendly reply to this customer: {}",
      workspaceID,
    },
    {
      id: promptIds.handover,
      type: "note_for_the_next_shift",
      label: "Note for the next shift",
      scope: "note_for_the_next_shift",
      promptLength: 512,
      promptPlaceholder: "Paste the chat",
      interpolationString: "Sum up for a colleague what is done and what is open: {}",
      availableToAgents: [agentIds.desk, agentIds.returns],
      workspaceID,
    },
    {
      id: promptIds.offer,
      type: "request_for_an_offer",
      label: "request for an offer",
      scope: "request_for_an_offer",
      promptLength: 512,
      promptPlaceholder: "What is needed?",
      interpolationString: "Write a request for an offer to a supplier of tents. Ask for prices and delivery times.",
      availableToAgents: [agentIds.writer],
      workspaceID,
    },
    {
      id: promptIds.comparison,
      type: "returns_and_delivery",
      label: "returns and delivery",
      scope: "returns_and_delivery",
      promptLength: 512,
      promptPlaceholder: "What is to be compared?",
      interpolationString: "How long can a tent be returned, and how long does its delivery take?",
      availableToAgents: [agentIds.researcher],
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
      timezone: "UTC",
      isActive: true,
      status: "ACTIVE",
      lastRunAt: halfPastSeven(0),
      nextRunAt: halfPastSeven(1),
      startDate: daysAgo(60),
      executionConfig: {
        timeout: 300,
        priority: "MEDIUM",
        inputParameters: JSON.stringify({ country: "SE" }),
        webhookUrl: "https://api.northwind.example/reports",
        webhookHeaders: JSON.stringify({ Accept: "application/json" }),
      },
      notificationConfig: { onFailure: true, emailRecipients: ["samir@northwind.example"] },
      retryConfig: { maxRetries: 3, retryInterval: 60 },
      workspaceID,
    },
    {
      name: "Note for the next shift",
      agentID: agentIds.desk,
      customPromptID: promptIds.handover,
      schedule: { frequency: "WEEKLY", interval: 1, dayOfWeek: 5, hour: 17, minute: 45 },
      timezone: "Europe/Stockholm",
      isActive: false,
      status: "PAUSED",
      workspaceID,
    },
    {
      name: "Stock before the weekend",
      description: "Fails while the stock database is down",
      agentID: agentIds.analyst,
      forcedPrompt: "Which tents will run out by Monday?",
      schedule: { frequency: "CUSTOM", cronExpression: "0 15 * * 5" },
      timezone: "UTC",
      isActive: true,
      status: "FAILED",
      lastRunAt: daysAgo(3),
      endDate: daysAgo(-90),
      workspaceID,
    },
  ],
};
