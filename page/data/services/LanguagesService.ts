import { askAsUser } from "./platformRest";

export const LanguagesService = {
  /** Pairs of a language's id and its name. */
  getAvailableLanguages: () =>
    askAsUser<{ languages: [id: string, name: string][] }>("GET", "/languages/getAvailableLanguages"),
};
