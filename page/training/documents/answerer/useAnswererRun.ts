import type { QuantumDocument } from "@kit/editor/documentValues";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { AnswererService } from "@page/data/services/AnswererService";
import { switchOf } from "@page/data/services/aiEndpoint";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useRef, useState } from "react";
import { awaitedText } from "../output/OutputText";
import { failureOf, failureText } from "../streams/failureOf";
import { useOutputStream } from "../streams/useOutputStream";
import { type AnswerText, markdownOf, withUpdate } from "./answerTexts";
import { questionsIn } from "./questionsIn";

interface AnswererRunOptions {
  document: DocumentEditor;
  documentId: string | undefined;
  questions: QuantumDocument;
  clearQuestions: () => void;
  agent: string | undefined;
  language: string;
}

const mostQuestions = 3;

/** Has the questions answered from the documents of the selected topics. */
export function useAnswererRun({ document, questions, agent, language, ...options }: AnswererRunOptions) {
  const { getActiveWorkspace } = useAppHelpers();
  const toast = useToast();
  const [texts, setTexts] = useState<AnswerText[]>([]);
  const hasFailed = useRef(false);
  const tell = (problem: string) => void toast.show(problem, { type: "danger" });
  const stream = useOutputStream({
    type: "answerer",
    documentId: options.documentId,
    onBegin: () => setTexts([{ text: awaitedText }]),
    onUpdate(update) {
      // The last one only says that the text is complete.
      if (update.status === "inProgress") setTexts((held) => withUpdate(held, update));
    },
    onNoRecord: () => tell("Content could not be generated. Please try again later."),
  });

  async function handleParse() {
    if (stream.isInProgress) return;
    setTexts([]);
    const asked = questionsIn(questions);
    if (asked.length === 0) return tell("NLPTransformationCannotPerformPQuestionsFailedCaption");
    if (asked.length > mostQuestions) return tell("NLPTransformationCannotPerformToomManyQuestionsFailedCaption");
    const question = asked.map((one) => one.question).join(" ");
    const { id = "", workspaceToken, parsingConfig, trainingConfig } = getActiveWorkspace() ?? {};
    hasFailed.current = false;
    try {
      const reply = await stream.start((streamid) =>
        AnswererService.getAnswers({
          questions: [{ id: questions.length - 1, question, answerLanguage: language }],
          token: workspaceToken,
          topics: document.selectedTopics.map((topic) => topic.id),
          isTopicModeOn: true,
          agentid: agent,
          workspaceid: id,
          includeReadComprehensionData: switchOf(trainingConfig?.includeReadComprehensionDataInTraining),
          forcedLanguage: language,
          uniqueAnswer: switchOf(parsingConfig?.uniqueAnswer),
          answerByParagraph: switchOf(parsingConfig?.answerByParagraph),
          stream: "true",
          streamid,
        }),
      );
      const failure = reply && failureOf(reply);
      if (!failure) return;
      hasFailed.current = true;
      tell(failureText(failure));
    } catch (error) {
      hasFailed.current = true;
      console.error("error while answering", error);
      tell((error as Error).message);
    }
  }

  function handleCancellation() {
    // Who stops before the first word wants to ask something else; after a failure the same questions are asked again.
    if (stream.status !== "inProgress" && !hasFailed.current) options.clearQuestions();
    stream.cancel();
  }

  return { handleParse, handleCancellation, answerInProgress: stream.isInProgress, markdownString: markdownOf(texts) };
}
