import type { PlatformContext } from "../context";
import type { RecordStore } from "../records/RecordStore";
import type { ModelName, NewRecord } from "../records/recordTypes";
import { localModelServerPath } from "../services/createLocalModelServer";
import type { TrainingDocument } from "../services/documents/TrainingDocument";
import { agentSeed } from "./agents";
import { chatSeed } from "./chats";
import { recordId } from "./ids";
import { knowledgeSeed, seededDocuments } from "./knowledge";
import { largeWorkspaceDocuments, largeWorkspaceSeed } from "./largeWorkspace";
import { operationSeed } from "./operations";
import type { Seed } from "./Seed";
import { workspaceSeed } from "./workspaces";

type KeyValueStores = PlatformContext["keyValueStore"];

/** Behind the numbers of the records that are named. */
const firstUnnamed = 101;

/** Fills a new data folder. After an interruption it goes on where it was. */
export async function seedPlatform(records: RecordStore, keyValueStore: KeyValueStores, origin: string) {
  await plantBasis(records, keyValueStore);
  await pointToModelServer(records, `${origin}${localModelServerPath}`);
}

async function plantBasis(records: RecordStore, keyValueStore: KeyValueStores) {
  const isPlanted = keyValueStore<boolean>("seed");
  if (isPlanted.get("basis")) return;
  const seeds = [workspaceSeed, agentSeed, knowledgeSeed, chatSeed, operationSeed];
  await Promise.all([...seeds.map((seed) => plant(records, seed)), plantDocuments(keyValueStore, seededDocuments())]);
  await isPlanted.set("basis", true);
}

/** The port may be another than at the last start. */
async function pointToModelServer(records: RecordStore, endpoint: string) {
  for (const hosting of records.list("Hosting", { type: "ollama" })) {
    const isOurs = hosting.endpoint?.endsWith(localModelServerPath);
    if (isOurs && hosting.endpoint !== endpoint) await records.update("Hosting", hosting.id, { endpoint });
  }
}

export async function seedLargeWorkspace(records: RecordStore, keyValueStore: KeyValueStores) {
  const isPlanted = keyValueStore<boolean>("seed");
  if (isPlanted.get("largeWorkspace")) return;
  await Promise.all([plant(records, largeWorkspaceSeed()), plantDocuments(keyValueStore, largeWorkspaceDocuments())]);
  await isPlanted.set("largeWorkspace", true);
}

async function plant(records: RecordStore, seed: Seed) {
  const writes = Object.entries(seed).flatMap(([model, seededRecords]) =>
    (seededRecords as NewRecord<"Agent">[]).map((fields, index) => {
      const id = fields.id ?? recordId(model as ModelName, firstUnnamed + index);
      if (records.all(model as ModelName).has(id)) return undefined;
      return records.create(model as "Agent", { ...fields, id }, Date.parse(fields.createdAt ?? "") || Date.now());
    }),
  );
  await Promise.all(writes);
}

async function plantDocuments(keyValueStore: KeyValueStores, documents: TrainingDocument[]) {
  const stored = keyValueStore<TrainingDocument>("trainingDocuments");
  await Promise.all(documents.map((document) => stored.get(document.id) ?? stored.set(document.id, document)));
}
