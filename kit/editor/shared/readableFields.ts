import type { Properties } from "./sharedText";

type Test = (value: unknown) => boolean;

const isText: Test = (value) => typeof value === "string";
const isSimple: Test = (value) => typeof value !== "object" || value === null;

/** A record whose named fields are texts, where it has them. */
const withTexts = (names: string) => (value: unknown) =>
  !isSimple(value) &&
  !Array.isArray(value) &&
  names.split(" ").every((name) => isText((value as Properties)[name] ?? ""));

const listOf = (test: Test) => (value: unknown) => Array.isArray(value) && value.every(test);

/** Deeper than any value of a document. */
const deepestValue = 100;

/** Whether a value can be stored as it is. */
function isPlain(value: unknown, depth = 0): boolean {
  if (typeof value === "number") return Number.isFinite(value);
  if (isSimple(value)) return value === null || /^(string|boolean)$/.test(typeof value);
  const isBare = Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype;
  return isBare && depth < deepestValue && Object.values(value as object).every((part) => isPlain(part, depth + 1));
}

const each = (names: string, test: Test) => names.split(" ").map((name) => [name, test] as const);

/** What people write in the forms of a text. */
export const writtenFields =
  "QUESTION_TRAINED ANSWER_TRAINED CONTEXT PROMPT_TRAINED SYS_PROMPT COMPLETION_TRAINED NON_PREFERRED_COMPLETION_TRAINED";

/** The kinds of values that the editor relies on in a block. */
const ofBlocks = new Map([
  ...each("type textAlign url fileType character STATUS DUE_DATE ROLE IMAGE_URL", isText),
  ...each(writtenFields, isText),
  ...each("INTENT PRIORITY", listOf(withTexts("name"))),
  ...each("ASSIGNEE", listOf(withTexts("user_nickname"))),
  ...each("PERSON TIME", listOf(withTexts("text value"))),
  ...each("ANSWERS", listOf(withTexts("answer translatedAnswer documentId"))),
  ...each("ANSWER", withTexts("answer translatedAnswer documentId")),
  ...each("data", (value) => !isSimple(value) && listOf(isText)((value as Properties).coreNER)),
]);

/** The same for a run. Its other fields are labels, whose names people choose. */
const ofRuns = new Map(each("type url", isText));

/** Names that have a meaning in every node or in every object. */
const takenNames = new Set(["text", "children", ...Object.getOwnPropertyNames(Object.prototype)]);

export const isFieldName = (name: string) => !takenNames.has(name);

const readableBy = (tests: Map<string, Test>) => (fields: Properties) =>
  Object.fromEntries(
    Object.entries(fields).filter(
      ([name, value]) => isFieldName(name) && value !== null && isPlain(value) && (tests.get(name)?.(value) ?? true),
    ),
  );

/** What an editor can use of a block's fields. Any program may write into a shared document; the rest stays untouched. */
export const readableProperties: (fields: Properties) => Properties = readableBy(ofBlocks);
export const readableMarks: (fields: Properties) => Properties = readableBy(ofRuns);
