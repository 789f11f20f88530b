import type { AiWorkspaceConsumption } from "@page/data/model/nonModelTypes";
import { newWorkspaceKey } from "../records/activateWorkspaces";
import type { NewRecord } from "../records/recordTypes";
import { agentIds, trainingIds, userIdOf, userIds, workspaceIds } from "./ids";
import { type SeededPerson, seededPeople } from "./people";
import { daysAgo, type Seed, secondsOf } from "./Seed";

const currentRelease = "1.0.62";

const user = (person: SeededPerson): NewRecord<"User"> => ({
  id: userIdOf(person),
  owner: person.sub,
  cognitoUsername: person.sub,
  username: person.hasUsername ? person.name : null,
  user_email: person.email,
  user_email_verified: true,
  language: "en",
  timezone: "Europe/Stockholm",
  theme: person.theme,
  isOnboarded: person.isOnboarded,
  isMFAEnabled: person.challenge === "authenticator",
  // Everybody who has completed the onboarding has also seen the tours, except Mia, who shows what a new user sees.
  ...(person.isOnboarded &&
    userIdOf(person) !== userIds.mia && {
      lastViewedReleaseVersion: currentRelease,
      userHelperPreferences: JSON.stringify({
        knowledgeHubVisited: true,
        workspaceTourCompleted: true,
        chatsTourCompleted: true,
        knowledgeHubTourCompleted: true,
      }),
    }),
});

const parsingConfig = {
  questionsLimit: 10,
  answerAsNER: false,
  answerByParagraph: false,
  uniqueAnswer: true,
  isSentenceSplitEnabled: true,
  isImplicitSelfEnabled: false,
  temperature: 0.2,
  maxTokens: 1024,
  topP: 1,
  topK: 5,
  qaDocTopK: 5,
  qaTopK: 5,
  qaMaxTokens: 1024,
  qaTemperature: 0.2,
  qaReplyOutsidePassage: false,
  qaAiKnowledge: false,
  qaDefaultAnswer: "I could not find that in our documents.",
  qaExamples: [],
  agcEnabled: false,
};

const trainingConfig = {
  trainingIterations: 30,
  trainingEpochsNLP: 4,
  trainingEpochsRC: 3,
  trainingEpochsGN: 3,
  learningRateNLP: 0.00005,
  learningRateRC: 0.00003,
  learningRateGN: 0.0002,
  testSizeNLP: 0.2,
  testSizeRC: 0.2,
  testSizeGN: 0.1,
  batchSizeNLP: 16,
  batchSizeRC: 8,
  batchSizeGN: 8,
  enableManagedSpotTraining: false,
  maxRuntime: 86_400,
  includeReadComprehensionDataInTraining: false,
  emailsListForTrainingConfirmation: [],
};

const notificationConfig = {
  emailsList: ["samir@northwind.example"],
  emailOnTrainingCompleted: true,
  emailOnTrainingFailed: true,
  emailOnBatchFailed: true,
  notifyAllUsersInWorkspace: false,
  notifyOnThreasholdConsumption: true,
  notificationThresholdConsumption: 80,
};

const used = (requests: number, words: number) => ({
  requests,
  words,
  tokens: Math.round(words * 1.3),
  sentences: Math.round(words / 14),
  apiRequests: Math.round(requests / 10),
});

const aiConsumption: AiWorkspaceConsumption = {
  chatter: used(1840, 412_000),
  planner: used(96, 61_300),
  answerer: used(212, 30_100),
  questioner: used(18, 2_900),
  generator: used(74, 22_800),
  parser: used(41, 9_600),
  translator: used(0, 0),
  tokenizer: used(0, 0),
  embedder: used(35, 48_200),
  detector: used(12, 5_100),
  requestsLast30Minutes: 6,
  requestsLast24Hours: 148,
};

export function workspace(
  id: string,
  title: string,
  userID: string,
  users: string[],
  rest: Partial<NewRecord<"Workspace">> = {},
): NewRecord<"Workspace"> {
  const createdAt = daysAgo(200);
  return {
    id,
    title,
    userID,
    users,
    createdAt,
    workspaceCreationDate: secondsOf(createdAt),
    owner: seededPeople.find((person) => userIdOf(person) === userID)?.sub,
    visibility: "shared",
    type: "flat",
    domain: "default",
    baseModel: "none",
    ...newWorkspaceKey(),
    activeUntil: daysAgo(-365),
    defaultChatVisibility: "private",
    isMFAEnabled: false,
    trainingConfig,
    parsingConfig,
    notificationConfig,
    customGenerationConfig: { styles: [], domains: [], scopes: [], prompts: [] },
    ...rest,
  };
}

const people = seededPeople.filter(({ hasRecord }) => hasRecord);
const members = people.filter(({ role }) => role !== "none");
const roles = members.flatMap((person) =>
  person.role !== "none" && person.hasRole
    ? { workspaceID: workspaceIds.support, userID: userIdOf(person), userType: person.role }
    : [],
);

export const workspaceSeed: Seed = {
  User: people.map(user),
  Workspace: [
    workspace(workspaceIds.support, "Northwind Support", userIds.olivia, members.map(userIdOf), {
      domain: "customer_service",
      // The address of the model in use contains the id of its training.
      nlpUrl: `nlp-${trainingIds.intents}`,
      gnUrl: "angry_customers",
      defaultChatAgent: agentIds.desk,
      defaultBusinessAnalystAgent: agentIds.analyst,
      isSentimentReviewerEnabled: true,
      advancedVectorisation: true,
      aiConsumption,
      embeddingConfig: { maxChunkWords: 250, maxOverlapSentences: 1, chunkingStrategy: "keywords" },
    }),
    // Only people who sign in with a second factor may enter this workspace.
    workspace(workspaceIds.finance, "Northwind Finance", userIds.samir, [userIds.samir, userIds.olivia, userIds.aron], {
      domain: "finance",
      isMFAEnabled: true,
      ssoType: "Azure",
      ssoDomain: "finance.northwind.example",
      ssoProviderName: "Azure",
    }),
    // A new workspace with people but no content.
    workspace(workspaceIds.catalogue, "Spring Catalogue", userIds.olivia, [userIds.olivia, userIds.ines], {
      domain: "marketing",
      createdAt: daysAgo(2),
    }),
    // The workspace of the agent that answers questions about the program.
    workspace(workspaceIds.help, "Velquora Help", userIds.samir, [userIds.samir], { visibility: "public" }),
  ],
  UserWorkspaceType: [
    ...roles,
    { workspaceID: workspaceIds.finance, userID: userIds.samir, userType: "Root" },
    { workspaceID: workspaceIds.finance, userID: userIds.olivia, userType: "SuperAdmin" },
    { workspaceID: workspaceIds.finance, userID: userIds.aron, userType: "User" },
    { workspaceID: workspaceIds.catalogue, userID: userIds.olivia, userType: "Root" },
    { workspaceID: workspaceIds.catalogue, userID: userIds.ines, userType: "AIEngineer" },
  ],
  UserNotification: [
    {
      type: "training",
      title: "Model ready",
      description: 'The training "Order intents" has ended. The new model can be activated.',
      userID: userIds.olivia,
      workspaceID: workspaceIds.support,
      createdAt: daysAgo(1),
    },
    {
      type: "handoff",
      title: "A customer asks for a person",
      description: 'The chat "Broken tent pole" has been handed to the team.',
      userID: userIds.mia,
      workspaceID: workspaceIds.support,
      createdAt: daysAgo(0.1),
    },
  ],
  AppConfig: [
    { screenResponsiveWidth: 768, mobileResponsiveWidth: 420, veryLargeScreenResponsiveWidth: 1200, saveTimer: 2000 },
  ],
  GenerationConfig: [
    {
      styles: ["default", "short", "long", "informal", "formal", "business", "creative"],
      domains: ["default", "customerService", "marketing", "finance"],
      scopes: ["generation", "post", "title", "email", "paraphrase", "summary", "simplify", "custom"],
      prompts: [
        {
          type: "email",
          label: "Letter to a customer",
          promptLength: 256,
          promptPlaceholder: "What should the letter say?",
          interpolationString: "Write a short, friendly letter to a customer. It says: ",
        },
        {
          type: "post",
          label: "Post for the shop",
          promptLength: 256,
          promptPlaceholder: "What is new?",
          interpolationString: "Write a post for customers of an outdoor shop about this: ",
        },
        {
          type: "summary",
          label: "Summary",
          promptLength: 1024,
          promptPlaceholder: "Paste the text",
          interpolationString: "Sum up this text in three sentences: ",
        },
      ],
    },
  ],
  SubscriptionBaseConfig: ["default", "customer_service"].map((domain) => ({
    planConfig: {
      domain,
      parsingConfig,
      notificationConfig: { ...notificationConfig, emailsList: [] },
      trainingConfig,
    },
  })),
};
