import { dateConverter } from "@kit/foundation/dateConverter";
import { contentOf } from "@kit/menus/contentOf";
import type { MenuOption, SubOption } from "@kit/menus/MenuProvider";
import { type CSSProperties, useEffect, useRef, useState } from "react";
import { Node } from "slate";
import type { RenderElementProps } from "slate-react";
import type { LoggedUser } from "../../AppQuantumEditorProps";
import type { QuantumElement } from "../../documentValues";
import { wordsCount } from "../../library/counts";
import { QuantumConfig } from "../../library/QuantumConfig";
import { useQuantumEditor } from "../../QuantumEditorContext";
import { useBlock } from "../useBlock";
import { AppQuantumAutoNLPBlockView } from "./AppQuantumAutoNLPBlockView";
import { AUTO_ANALYSIS_MENU_OPTIONS } from "./autoAnalysisOptions";
import { buildTextAnalysisUrl, parseTextAnalysisResponse } from "./textAnalysis";

interface AnalysisService {
  baseUrl?: string;
  /** The service's key. */
  nlpSecret?: string;
  loggedUser?: LoggedUser;
}

interface AppQuantumAutoNLPBlockProps extends Partial<RenderElementProps>, AnalysisService {
  element: QuantumElement;
  style?: CSSProperties;
  readOnly?: boolean;
}

/** A line whose people, times and kind are found while it is written. */
export function AppQuantumAutoNLPBlock({
  element,
  loggedUser,
  baseUrl,
  nlpSecret,
  ...view
}: AppQuantumAutoNLPBlockProps) {
  const block = useBlock(element);
  const [optionsData, setOptionsData] = useState(AUTO_ANALYSIS_MENU_OPTIONS);
  useAnalysis(element, { baseUrl, nlpSecret, loggedUser });

  function handleMenuOptionsChanges(options: MenuOption[]) {
    if (contentOf(options) === contentOf(optionsData)) return;
    setOptionsData(options);
    block.write(chosenIn(options));
  }
  return (
    <AppQuantumAutoNLPBlockView
      {...view}
      element={element}
      optionsData={optionsData}
      handleMenuOptionsChanges={handleMenuOptionsChanges}
      handleDataUpdate={(property, value) => block.write({ [property]: value })}
    />
  );
}

/** What the menu sets: all of its groups at once. */
function chosenIn(options: readonly MenuOption[]): Record<string, unknown> {
  const subOptionsOf = (uid: string): SubOption[] => options.find((option) => option.uid === uid)?.subOptions ?? [];
  const checked = (uid: string) =>
    subOptionsOf(uid)
      .filter((subOption) => subOption.checked)
      .map(({ id }) => ({ confidence: 1, name: id }));
  return {
    [QuantumConfig.INTENT_PROPERTY]: checked("INTENT"),
    [QuantumConfig.PRIORITY_OPTION]: checked("PRIORITY"),
    ...Object.fromEntries(subOptionsOf("SETTINGS").map(({ id, ticked }) => [id, Boolean(ticked)])),
  };
}

/** Asks the service about the text when nobody has written in it for a moment. */
function useAnalysis(element: QuantumElement, { baseUrl, nlpSecret, loggedUser }: AnalysisService) {
  const { isAIEnabled } = useQuantumEditor();
  const block = useBlock(element);
  const text = Node.string(element);
  const lastText = useRef(text);
  const newestUser = useRef(loggedUser);
  newestUser.current = loggedUser;

  const hasDueDate = element[QuantumConfig.DUE_DATE_PROPERTY] !== undefined;
  useEffect(() => {
    if (!hasDueDate) block.note(derivedFrom(element, newestUser.current));
  }, [element, hasDueDate, block]);

  useEffect(() => {
    if (lastText.current === text) return;
    lastText.current = text;
    if (!isAIEnabled || !baseUrl || (wordsCount(text.trim()) ?? 0) < QuantumConfig.MIN_WORDS_FOR_NLP) return;
    const request = new AbortController();

    async function analyse() {
      block.note({ TEXT_ANALYSIS_IN_PROGRESS: true });
      try {
        const reply = await fetch(buildTextAnalysisUrl({ text, baseUrl: baseUrl ?? "" }), {
          headers: { "x-api-key": nlpSecret ?? "" },
          signal: request.signal,
        });
        if (!reply.ok) throw new Error(`The text analysis answered with status ${reply.status}`);
        const findings = parseTextAnalysisResponse(await reply.json());
        block.note({ TEXT_ANALYSIS_IN_PROGRESS: false, ...findings, ...derivedFrom(findings, newestUser.current) });
      } catch (error) {
        // The text that replaced this one is analysed in its turn.
        if (!request.signal.aborted) console.error("Error analysing a text:", error);
        block.note({ TEXT_ANALYSIS_IN_PROGRESS: false });
      }
    }
    const timer = setTimeout(analyse, QuantumConfig.NLP_TIMER);
    return () => {
      clearTimeout(timer);
      request.abort();
    };
  }, [text, isAIEnabled, baseUrl, nlpSecret, block]);
}

interface Person {
  text?: string;
  is_main_person?: string;
}

/**
 * Who has to do a task, and until when. "I" is replaced by the name of the user whose editor analyses the text, since
 * it would be somebody else for each reader.
 */
function derivedFrom(findings: Record<string, unknown>, loggedUser: LoggedUser | undefined) {
  const people = (findings[QuantumConfig.PERSON_PROPERTY] ?? []) as Person[];
  const [time] = (findings[QuantumConfig.TIME_PROPERTY] ?? []) as { value?: string }[];
  const isSelf = ({ text = "" }: Person) => QuantumConfig.IMPLICIT_SELF_PRONOUNS.includes(text);
  return {
    [QuantumConfig.ASSIGN_PROPERTY]: people
      .filter((person) => person.is_main_person === "Yes")
      .map((person) => ({ ...person, user_nickname: isSelf(person) ? loggedUser?.user_nickname : person.text })),
    [QuantumConfig.DUE_DATE_PROPERTY]: dateConverter.generateDateDisplayed(time?.value),
  };
}
