import { observableValue, useObservable } from "@kit/foundation/ObservableValue";
import { useCallback } from "react";

export type TextTable = Readonly<Record<string, string>>;
/** Gives the text of a key; of several alternative keys the first that a table holds. */
export type Translate = (key: string | readonly string[]) => string;

const fallbackLanguage = "en";
const tables = new Map<string, ReadonlyMap<string, string>>();
const activeLanguage = observableValue(fallbackLanguage);

/** The page hands over its tables before its first view is drawn. */
export function registerTexts(language: string, table: TextTable) {
  tables.set(language, new Map(Object.entries(table)));
}

/** Makes a language the active one; an empty code leaves it as it is. */
export function changeLanguage(language: string | null | undefined) {
  if (language && language !== activeLanguage()) activeLanguage(language);
}

function lookUp(language: string, key: string): string | undefined {
  return tables.get(language)?.get(key) ?? tables.get(fallbackLanguage)?.get(key);
}

function translateInto(language: string, key: string | readonly string[]): string {
  if (typeof key === "string") return lookUp(language, key) ?? key;
  for (const alternative of key) {
    const text = lookUp(language, alternative);
    if (text !== undefined) return text;
  }
  return key.at(-1) ?? "";
}

/** For texts that are needed outside a view. */
export const translate: Translate = (key) => translateInto(activeLanguage(), key);

/** The translation function, for a view that must follow a change of language. */
export function useTranslate(): Translate {
  const language = useObservable(activeLanguage);
  return useCallback((key) => translateInto(language, key), [language]);
}
