import { changeLanguage, translate } from "@kit/text/translation";
import { afterEach, beforeAll, expect, it } from "vitest";
import { registerPageTexts } from "./registerPageTexts";

beforeAll(registerPageTexts);
afterEach(() => changeLanguage("en"));

it.each([
  { language: "en", key: "Parsing...", text: "Reasoning..." },
  { language: "en", key: "Train mode: ", text: "Train mode:" },
  { language: "en", key: "Train mode:", text: "Train mode:" },
  { language: "en", key: "training", text: "Training" },
  { language: "en", key: "Training", text: "Finetuning" },
  { language: "en", key: "ChatSubscriptionErrorSubCaption", text: "" },
  { language: "en", key: "Loading workspaces...", text: "Loading workspaces..." },
  { language: "it", key: "Initialising", text: "Caricamento in corso..." },
  { language: "it", key: "LogoutMessage", text: "You have successfully logout" },
  { language: "it", key: "WhatsNew", text: "What's New" },
  { language: "nl", key: "Profile", text: "Account" },
])("reads '$key' as '$text' in $language", ({ language, key, text }) => {
  changeLanguage(language);
  expect(translate(key)).toBe(text);
});
