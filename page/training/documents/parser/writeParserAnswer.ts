import {
  enrichElementWithAbsoluteStartEnd,
  findNERPathInElement,
  generateExplicitPathFromLeafPathAndOffset,
} from "@kit/editor/extraction/positions";
import { QuantumConfig } from "@kit/editor/library/QuantumConfig";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { Node } from "slate";
import type { ParserSentence } from "./parserSentences";

interface NamedValues {
  name: string;
  /** The positions of the names in the text that was sent. */
  values?: { idx: number; end: number }[] | null;
}

/** What the parser has found in one paragraph or item. */
export interface ParserBlockResult extends Pick<ParserSentence, "id"> {
  sentences: { data: { entities?: NamedValues[]; intents?: { name: string }[] } }[];
}

/** Marks the parser's results in the document. Returns the number of passages that the parser could read. */
export function writeParserAnswer(editor: QuantumEditor, answer: ParserBlockResult[], labels: readonly string[]) {
  const read = answer.filter(({ id, sentences }) => {
    const location = String(id).split("-").map(Number);
    if (!Node.has(editor, location)) throw new Error(`The parser has answered for a passage that is not there: ${id}`);
    editor.attachProperty("isParsed", true, location);
    editor.attachProperty("lastParsed", Date.now(), location);
    if (!sentences?.length) return false;

    const found = sentences.map(({ data }) => data);
    markEntities(
      editor,
      location,
      found.flatMap(({ entities }) => entities ?? []).filter(({ name }) => labels.includes(name)),
    );
    const intents = found.flatMap((data) => data.intents ?? []);
    editor.attachProperty(QuantumConfig.INTENT_PROPERTY, intents, location);
    return true;
  });
  return read.length;
}

function markEntities(editor: QuantumEditor, [block = 0, item = -1]: number[], entities: NamedValues[]) {
  const values = entities.flatMap(({ name, values }) => (values ?? []).map((value) => ({ ...value, label: name })));
  for (const { idx, end, label } of values.sort((a, b) => a.idx - b.idx)) {
    if (idx === end) continue;
    // Each mark splits the text nodes, so the path must be found anew.
    const path = findNERPathInElement(editor, block, item, undefined, idx, end, false);
    // Names that are only partly in a text node are skipped, and so are those in links, which can't hold a mark.
    if (!path || !Node.isText(Node.get(editor, path))) continue;
    const { start = 0 } = enrichElementWithAbsoluteStartEnd(editor, block, item).children[path.at(-1) ?? 0] ?? {};
    const [first = 0, second = 0, third] = path;
    const range = generateExplicitPathFromLeafPathAndOffset(first, second, third, idx - start, end - start);
    editor.attachNER({ coreNER: [label] }, range, true);
  }
}
