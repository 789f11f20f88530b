import type { Path } from "slate";
import { generateStringFromElement } from "../getPlainText";
import { QuantumConfig } from "../library/QuantumConfig";
import { type EntityLocation, type EntityTriple, extractEntitiesByType } from "./extractEntitiesByType";
import { blocksOf, type DocumentSource, type Intent, isList, type Passage, passagesOf, pathOf } from "./positions";

/** One sentence from which the platform learns entities and intents. The platform reads these names. */
export interface NerTrainingRecord {
  Scope: string;
  Sentence: string;
  Intent: string[];
  Entity: EntityTriple[];
  UniqueEntities: EntityTriple[0][];
}

export interface IntentLocation {
  blockIndex: number;
  /** Only for an item of a list. */
  nestedIndex?: number;
  intent: string[];
  path: Path;
}

/** A block that never had intents has one without a name. */
function intentsOf({ node }: Passage): string[] {
  const intents = node[QuantumConfig.INTENT_PROPERTY] as Intent[] | null | undefined;
  return intents ? intents.flatMap(({ name }) => (name?.trim() ? [name] : [])) : [""];
}

/** The records of a document in which entities and intents are marked, and where each of them is. */
export function extractTrainingData(document: DocumentSource, type: string, scope = "ALL") {
  const hits = extractEntitiesByType(document, type);
  const entitiesAt = new Map<string, EntityTriple[]>();
  for (const { coreNer, ...place } of hits) {
    const key = String(pathOf(place));
    entitiesAt.set(key, [...(entitiesAt.get(key) ?? []), coreNer]);
  }
  const passages = passagesOf(document);
  const blocks = blocksOf(document);

  const trainingData = passages.flatMap((passage): NerTrainingRecord[] => {
    const { node } = passage;
    const block = blocks[passage.blockIndex] ?? node;
    // An empty item counts as long as its list says something.
    if (block.type === "title" || !generateStringFromElement(block).trim()) return [];
    const entities = entitiesAt.get(String(pathOf(passage))) ?? [];
    return [
      {
        Scope: scope,
        Sentence: generateStringFromElement(node),
        Intent: intentsOf(passage),
        Entity: entities,
        UniqueEntities: [...new Set(entities.map(([label]) => label))],
      },
    ];
  });
  const intentsMap = passages.map((passage): IntentLocation => {
    const { blockIndex, nestedIndex } = passage;
    const place = isList(blocks[blockIndex] ?? passage.node) ? { blockIndex, nestedIndex } : { blockIndex };
    return { ...place, intent: intentsOf(passage), path: pathOf(passage) };
  });
  const entitiesMap: EntityLocation[] = hits.map(({ location }) => location);
  return { trainingData, entitiesMap, intentsMap };
}
