import { registerTexts } from "@kit/text/translation";
import { EnglishStrings } from "./EnglishStrings";
import { legacyTranslations } from "./legacyTranslations";

/** Must be called before the first view is drawn. */
export function registerPageTexts() {
  registerTexts("en", EnglishStrings);
  registerTexts("it", legacyTranslations);
}
