import type { StoredFields } from "@page/controls/records/storedFields";
import type { DictionaryItem } from "@page/data/model/knowledge";
import { object, string } from "yup";

export type DictionaryValues = Partial<
  Pick<DictionaryItem, "sourceLanguage" | "sourceText" | "targetLanguage" | "targetText" | "description" | "pos">
>;

export const newMapping: DictionaryValues = {
  sourceLanguage: "en",
  sourceText: "",
  targetLanguage: "en",
  targetText: "",
  description: "",
};

export const valuesOf = (item: DictionaryItem): DictionaryValues => ({ ...item });

export const fieldsOf = (values: DictionaryValues) =>
  ({
    sourceLanguage: values.sourceLanguage,
    targetLanguage: values.targetLanguage,
    sourceText: values.sourceText,
    targetText: values.targetText,
    description: values.description,
    pos: values.pos,
  }) satisfies StoredFields<DictionaryItem, keyof DictionaryValues>;

const optionalText = string().nullable();
const shortText = string()
  .required()
  .test("words", "Must be no more than 4 words", (text = "") => text.split(" ").length < 5);

export const dictionarySchema = object({
  sourceLanguage: string().required().label("Source language"),
  targetLanguage: string().required().label("Target language"),
  sourceText: shortText.label("Source text"),
  targetText: shortText.label("Target text"),
  description: optionalText,
  pos: optionalText,
});

/** Why a mapping can't be stored. */
export type MappingProblem = "inconsistent_language_mapping" | "en_language_mapping" | "en_language_not_found_mapping";

const wordsOf = (text?: string | null) => (text ?? "").toLowerCase().split(" ").filter(Boolean);

export function mappingProblem(values: DictionaryValues): MappingProblem | undefined {
  const { sourceLanguage, targetLanguage, sourceText, targetText } = values;
  const isFromEnglish = sourceLanguage === "en";
  if (sourceLanguage === targetLanguage && !isFromEnglish) return "inconsistent_language_mapping";
  if (isFromEnglish && targetLanguage === "en") {
    const targetWords = new Set(wordsOf(targetText));
    return wordsOf(sourceText).some((word) => targetWords.has(word)) ? "en_language_mapping" : undefined;
  }
  return isFromEnglish || targetLanguage === "en" ? undefined : "en_language_not_found_mapping";
}

/** Sets both languages to English when neither is: one side of each mapping must be. */
export const withEnglish = (values: DictionaryValues): DictionaryValues =>
  values.sourceLanguage === "en" || values.targetLanguage === "en"
    ? values
    : { ...values, sourceLanguage: "en", targetLanguage: "en" };
