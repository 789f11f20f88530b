import { randomUUID } from "node:crypto";
import type { PlatformContext } from "../context";
import { RequestError } from "../http";
import { newWorkspaceKey } from "../records/activateWorkspaces";
import { modelNames, type RecordStore } from "../records/RecordStore";
import type { ModelName } from "../records/recordTypes";
import { workspaceIds } from "../seed/ids";
import { seededDocuments } from "../seed/knowledge";
import { seededPeople } from "../seed/people";
import { basisRecords, plant, plantDocuments, pointToModelServer } from "../seed/seedPlatform";
import type { TrainingDocument } from "../services/documents/TrainingDocument";

type Fields = Record<string, unknown>;
export type TestData = ReturnType<typeof createTestData>;

const minuteMs = 60 * 1000;
/** The record's number is added to the first of these fields that the record has. */
const nameFields = ["label", "name", "title", "question", "filename", "sourceText"];
const seededId = /5eed\d{4}-0000-4000-8000-[\da-f]{12}/g;

/** Creates records for tests: many of a kind, or a whole workspace. */
export function createTestData(records: RecordStore, keyValueStore: PlatformContext["keyValueStore"], origin: string) {
  /**
   * Copies the seeded records that are most like `fields`. The copies are numbered, and each is a minute older than the
   * one before.
   */
  async function addRecords(kind: string, count: number, fields: Fields) {
    if (kind === "Member") return addMembers(count, String(fields.workspaceID), fields);
    const examples = examplesOf(kind, fields);
    const copies = Array.from({ length: count }, (_, index): Fields => {
      const example = examples[index % examples.length] as Fields;
      const nameField = nameFields.find((name) => typeof example[name] === "string");
      const time = Date.now() - index * minuteMs;
      return {
        ...example,
        ...(nameField && { [nameField]: `${example[nameField]} ${index + 1}` }),
        ...(typeof example.creationTime === "number" && { creationTime: Math.floor(time / 1000) }),
        createdAt: new Date(time).toISOString(),
        ...fields,
        id: randomUUID(),
        _lastChangedAt: time,
      };
    });
    if (kind === "TrainingDocument") await plantDocuments(keyValueStore, copies as unknown as TrainingDocument[]);
    else
      await plant(
        records,
        copies.map((copy) => ({ model: kind as ModelName, fields: copy as never })),
      );
    return copies.map(({ id }) => id);
  }

  async function addMembers(count: number, workspaceID: string, { userType = "User" }: Fields) {
    const users = await Promise.all(
      Array.from({ length: count }, (_, index) => {
        const username = `${nameAt(index, 0)} ${nameAt(Math.floor(index / seededPeople.length), 1)} ${index + 1}`;
        const user_email = `member-${index + 1}-${randomUUID().slice(0, 8)}@northwind.example`;
        return records.create("User", { owner: randomUUID(), username, user_email, isOnboarded: true });
      }),
    );
    const ids = users.map(({ id }) => id);
    await Promise.all(
      ids.map((userID) => records.create("UserWorkspaceType", { workspaceID, userID, userType: userType as "User" })),
    );
    const members = records.get("Workspace", workspaceID)?.users ?? [];
    await records.update("Workspace", workspaceID, { users: [...members, ...ids] });
    return ids;
  }

  /**
   * Copies the support workspace as it was at the start, with the same people. Returns the new id of each seeded
   * record.
   */
  async function copyWorkspace(title: string) {
    const isPart = ({ id, workspaceID }: Fields) => [id, workspaceID].includes(workspaceIds.support);
    const seeded = basisRecords().filter(({ fields }) => isPart(fields));
    const documents = seededDocuments();
    // The new ids sort like the old ones, so that lists have the same order.
    const part = randomUUID().slice(0, 4);
    const newId = (id: string) => (id.includes("-") ? id.replace("-0000-", `-${part}-`) : String(Date.now()));
    const ids: Record<string, string> = Object.fromEntries(
      [...seeded.map(({ fields }) => fields), ...documents].map(({ id }) => [id, newId(id)]),
    );
    const renamed = <Value>(value: Value): Value =>
      JSON.parse(JSON.stringify(value).replace(seededId, (id) => ids[id] ?? id));
    await Promise.all([
      plant(
        records,
        seeded.map(({ model, fields }) => ({
          model,
          fields: { ...renamed(fields), ...(model === "Workspace" && { title, ...newWorkspaceKey() }) },
        })),
      ),
      plantDocuments(
        keyValueStore,
        documents.map((document) => ({ ...renamed(document), id: String(ids[document.id]) })),
      ),
    ]);
    await pointToModelServer(records, origin);
    return { id: ids[workspaceIds.support], ids };
  }

  return { addRecords, copyWorkspace };
}

const nameAt = (index: number, part: 0 | 1) => seededPeople[index % seededPeople.length]?.name.split(" ")[part];

function examplesOf(kind: string, fields: Fields): Fields[] {
  const isModel = (name: string): name is ModelName => modelNames.includes(name as ModelName);
  const seeded: Fields[] =
    kind === "TrainingDocument"
      ? seededDocuments()
      : basisRecords().flatMap((record) => (record.model === kind ? record.fields : []));
  if (!seeded.length) {
    const reason = isModel(kind) ? `There is no seeded ${kind} to copy` : `"${kind}" is no kind of record`;
    throw new RequestError(400, reason);
  }
  const likeness = (record: Fields) =>
    Object.entries(fields).filter(([name, value]) => record[name] === value).length +
    // Records of this workspace are better examples than templates.
    Number(record.workspaceID === workspaceIds.support) / 2;
  const best = Math.max(...seeded.map(likeness));
  return seeded.filter((record) => likeness(record) === best);
}
