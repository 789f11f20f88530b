/*
 * Writes the seeds into the record store and the key-value store so that it can be repeated at
 * each start. Seeds are first flattened into records with fixed ids, then each one is created only
 * if its id is not there yet. A flag for each set is stored last, so an interrupted run is
 * repeated and fills just the gaps. The address of the model server is corrected on each run,
 * whether or not the flag is set.
 */
import type { PlatformContext } from "../context";
import type { RecordStore } from "../records/RecordStore";
import type { ModelName, NewRecord } from "../records/recordTypes";
import { localModelServerPath } from "../services/createLocalModelServer";
import type { TrainingDocument } from "../services/documents/TrainingDocument";
import { agentSeed } from "./agents";
import { chatSeed } from "./chats";
import { evaluationSeed } from "./evaluation";
import { hireableSeed } from "./hireableAgents";
import { recordId } from "./ids";
import { integrationSeed } from "./integrations";
import { knowledgeSeed, seededDocuments } from "./knowledge";
import { largeWorkspaceDocuments, largeWorkspaceSeed } from "./largeWorkspace";
import type { Seed } from "./Seed";
import { trainingSeed } from "./trainings";
import { usageSeed } from "./usage";
import { workspaceSeed } from "./workspaces";

type KeyValueStores = PlatformContext["keyValueStore"];

/**
 * The id is required here, because `plant` recognises by it what an earlier run has stored.
 */
export interface SeededRecord {
  model: ModelName;
  /** Typed as an agent's fields, because TypeScript needs one record type here. */
  fields: NewRecord<"Agent"> & { id: string };
}

/** Higher than the numbers of records with a name. */
const firstUnnamed = 101;

/**
 * A record without an id gets one from its position in its list: the first is 101, the third 103,
 * even if the two before it have their own ids. Counting restarts with each seed, so only one seed
 * should hold unnamed records of a given model. Moving such records changes their ids.
 */
const recordsOf = (seed: Seed): SeededRecord[] =>
  Object.entries(seed).flatMap(([name, seededRecords]) => {
    const model = name as ModelName;
    return (seededRecords as NewRecord<"Agent">[]).map((fields, index) => ({
      model,
      fields: { ...fields, id: fields.id ?? recordId(model, firstUnnamed + index) },
    }));
  });

/** The records of every new data folder. */
export const basisRecords = () =>
  [
    workspaceSeed,
    agentSeed,
    hireableSeed,
    integrationSeed,
    knowledgeSeed,
    chatSeed,
    evaluationSeed,
    trainingSeed,
    usageSeed(),
  ].flatMap(recordsOf);

/** Fills a new data folder. When it was interrupted, it continues where it was. */
export async function seedPlatform(records: RecordStore, keyValueStore: KeyValueStores, origin: string) {
  // The hosting records must exist before their address can be set.
  await plantBasis(records, keyValueStore);
  await pointToModelServer(records, origin);
}

async function plantBasis(records: RecordStore, keyValueStore: KeyValueStores) {
  const isPlanted = keyValueStore<boolean>("seed");
  if (isPlanted.get("basis")) return;
  await Promise.all([plant(records, basisRecords()), plantDocuments(keyValueStore, seededDocuments())]);
  // Reached only when both have succeeded; after a failure the next start tries again.
  await isPlanted.set("basis", true);
}

/** Updates the address of the model server, because the port may have changed since the last start. */
export async function pointToModelServer(records: RecordStore, origin: string) {
  const endpoint = `${origin}${localModelServerPath}`;
  for (const hosting of records.list("Hosting", { type: "ollama" })) {
    // A hosting without an endpoint, or with one of another server, is left as it is.
    const isOurs = hosting.endpoint?.endsWith(localModelServerPath);
    if (isOurs && hosting.endpoint !== endpoint) await records.update("Hosting", hosting.id, { endpoint });
  }
}

/**
 * Has a flag of its own and doesn't plant the basis, although its records refer to a user that
 * they don't include.
 */
export async function seedLargeWorkspace(records: RecordStore, keyValueStore: KeyValueStores) {
  const isPlanted = keyValueStore<boolean>("seed");
  if (isPlanted.get("largeWorkspace")) return;
  await Promise.all([
    plant(records, recordsOf(largeWorkspaceSeed())),
    plantDocuments(keyValueStore, largeWorkspaceDocuments()),
  ]);
  await isPlanted.set("largeWorkspace", true);
}

export const plant = (records: RecordStore, seededRecords: SeededRecord[]) =>
  Promise.all(
    seededRecords.map(({ model, fields }) => {
      // An existing record is kept as it is, with any changes made since.
      if (records.all(model).has(fields.id)) return undefined;
      // Without `createdAt` the parsed date is `NaN`, and the current time is used.
      return records.create(model as "Agent", fields, Date.parse(fields.createdAt ?? "") || Date.now());
    }),
  );

export async function plantDocuments(keyValueStore: KeyValueStores, documents: TrainingDocument[]) {
  const stored = keyValueStore<TrainingDocument>("trainingDocuments");
  await Promise.all(documents.map((document) => stored.get(document.id) ?? stored.set(document.id, document)));
}
