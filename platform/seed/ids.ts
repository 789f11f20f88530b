import { modelNames } from "../records/RecordStore";
import type { ModelName } from "../records/recordTypes";
import { type SeededPerson, seededPeople } from "./people";

/** An id that is the same in every new data folder, so that tests and addresses can refer to seeded records. */
export const seedId = (kind: number, number: number) =>
  `5eed${String(kind).padStart(4, "0")}-0000-4000-8000-${String(number).padStart(12, "0")}`;

export const recordId = (model: ModelName, number: number) => seedId(modelNames.indexOf(model) + 1, number);

/** An id for each name. */
const named = <const Name extends string>(model: ModelName, names: Name[]) =>
  Object.fromEntries(names.map((name, index) => [name, recordId(model, index + 1)])) as Record<Name, string>;

export const workspaceIds = named("Workspace", ["support", "finance", "catalogue", "help"]);

/** Ids that differ as much as those of the platform, because the colours of agents in charts depend on them. */
const namedApart = <const Name extends string>(model: ModelName, names: Name[]) => {
  const apart = (id: string, number: number) =>
    id.slice(0, -12) + ((BigInt(number) * 0x9e3779b97f4bn) % 2n ** 48n).toString(16).padStart(12, "0");
  return Object.fromEntries(names.map((name, index) => [name, apart(recordId(model, 0), index + 1)])) as Record<
    Name,
    string
  >;
};

export const agentIds = namedApart("Agent", [
  "desk",
  "returns",
  "analyst",
  "planner",
  "developer",
  "complaints",
  "local",
  "bookkeeper",
  "help",
  "advisor",
  "calculator",
  "clerk",
  "oldHelper",
  "writer",
  "researcher",
]);

export const functionIds = named("AgentFunction", [
  "findOrder",
  "createReturn",
  "openReturns",
  "workingDays",
  "returnForm",
  "trackParcel",
  "suggestSizes",
  "askForAPerson",
]);

export const authorisationIds = named("Authorisation", ["shop", "carrier", "accounting", "desktop", "sizes"]);
export const hookIds = named("CustomCodeExecutionEnvironment", ["refundTable", "sizeCharts"]);
export const channelIds = named("CommunicationService", ["mail", "sms", "whatsapp"]);
export const promptIds = named("CustomPrompt", ["reply", "handover", "offer", "comparison"]);
export const trainingIds = named("TrainingLog", ["intents", "firstTry", "tone", "letters", "angry", "stopped"]);
export const connectionIds = named("DatabaseConnection", ["orders", "stock"]);

export const topicIds = named("EntityAI", ["default", "returns", "delivery", "products", "team"]);

const userNumbers = new Map(seededPeople.map((person, index) => [person, index + 1]));
export const userIdOf = (person: SeededPerson) => recordId("User", userNumbers.get(person) ?? 0);

/** The ids by first name, such as `userIds.mia`. */
export const userIds = Object.fromEntries(
  seededPeople.map((person) => [person.email.split("@")[0], userIdOf(person)]),
) as Record<"olivia" | "samir" | "ines" | "tomas" | "mia" | "noah" | "pia" | "aron" | "kim" | "lena" | "robin", string>;

/** Documents are stored separately from the records and have no record type. */
export const documentIds = { refundScript: seedId(61, 6), sizeGuide: seedId(61, 7), handbook: seedId(61, 8) };
