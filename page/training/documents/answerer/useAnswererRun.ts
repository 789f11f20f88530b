import type { QuantumDocument } from "@kit/editor/documentValues";
import { getPlainText } from "@kit/editor/getPlainText";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { AnswererService } from "@page/data/services/AnswererService";
import { switchOf } from "@page/data/services/aiEndpoint";
import type { DocumentTopic } from "@page/documents/DocumentEditor";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useRef, useState } from "react";
import { awaitedText } from "../output/OutputText";
import { failureText } from "../streams/failureOf";
import { useOutputStream } from "../streams/useOutputStream";
import { type AnswerText, markdownOf, withUpdate } from "./answerTexts";
import { questionsIn } from "./questionsIn";

interface AnswererRunOptions {
  documentId: string | undefined;
  /** The answer comes from the documents of the topics, not from the passage. */
  isTopicModeOn: boolean;
  topics: DocumentTopic[];
  passage: QuantumDocument;
  questions: QuantumDocument;
  clearQuestions: () => void;
  agent: string | undefined;
  language: string;
}

const mostQuestions = 3;
const shortestPassage = 3;

/** Lets an agent answer the questions. */
export function useAnswererRun({ isTopicModeOn, questions, agent, language, ...options }: AnswererRunOptions) {
  const { getActiveWorkspace } = useAppHelpers();
  const toast = useToast();
  const [texts, setTexts] = useState<AnswerText[]>([]);
  const [reply, setReply] = useState<unknown>();
  const hasFailed = useRef(false);
  const tell = (problem: string) => void toast.show(problem, { type: "danger" });
  const stream = useOutputStream({
    type: "answerer",
    documentId: options.documentId,
    onBegin: () => setTexts([{ text: awaitedText }]),
    onUpdate(update) {
      // The last update only tells that the text is complete.
      if (update.status !== "inProgress") return;
      setTexts((held) => (isTopicModeOn ? withUpdate(held, update) : [{ text: update.content.trim() }]));
    },
    onNoRecord: () => tell("Content could not be generated. Please try again later."),
  });

  /** The request for the present questions, which are sent together. */
  function nextCall() {
    const { id = "", parsingConfig, trainingConfig } = getActiveWorkspace() ?? {};
    const question = questionsIn(questions)
      .map((one) => one.question)
      .join(" ");
    return {
      passage: isTopicModeOn ? "" : getPlainText(options.passage),
      questions: [{ id: questions.length - 1, question, answerLanguage: language }],
      topics: options.topics.map((topic) => topic.id),
      isTopicModeOn,
      agentid: agent,
      workspaceid: id,
      includeReadComprehensionData: switchOf(trainingConfig?.includeReadComprehensionDataInTraining),
      forcedLanguage: language,
      uniqueAnswer: switchOf(parsingConfig?.uniqueAnswer),
      answerByParagraph: switchOf(parsingConfig?.answerByParagraph),
      stream: "true" as const,
    };
  }

  /** Why the questions can't be sent, as the key of a text. */
  function problemOf({ passage }: ReturnType<typeof nextCall>) {
    if (!isTopicModeOn && passage.trim().split(" ").length < shortestPassage) {
      return "NLPTransformationCannotPerformPassageFailedCaption";
    }
    const count = questionsIn(questions).length;
    if (count === 0) return "NLPTransformationCannotPerformPQuestionsFailedCaption";
    return count > mostQuestions && "NLPTransformationCannotPerformToomManyQuestionsFailedCaption";
  }

  function clearOutput() {
    stream.forget();
    setTexts([]);
  }

  async function handleParse() {
    if (stream.isInProgress) return;
    clearOutput();
    const call = nextCall();
    const problem = problemOf(call);
    if (problem) return tell(problem);
    hasFailed.current = false;
    try {
      const failure = await stream.start(async (streamid) => {
        const token = getActiveWorkspace()?.workspaceToken;
        const answer = await AnswererService.getAnswers({ ...call, token, streamid });
        setReply(answer.data);
        return answer;
      });
      if (!failure) return;
      hasFailed.current = true;
      setTexts([]);
      tell(failureText(failure));
    } catch (error) {
      hasFailed.current = true;
      console.error("error while answering", error);
      tell((error as Error).message);
    }
  }

  function handleCancellation() {
    // A user who stops before the first word wants to ask something else, so the questions are cleared. After a failure
    // they stay, because the user may want to send them again.
    if (stream.status !== "inProgress" && !hasFailed.current) options.clearQuestions();
    stream.cancel();
  }

  return {
    handleParse,
    clearOutput,
    handleCancellation,
    answerInProgress: stream.isInProgress,
    hasBrokenOff: stream.hasBrokenOff,
    hasEnded: stream.hasEnded,
    markdownString: markdownOf(texts),
    /** The request and the last reply, which the user can look at. */
    previewRequest: () => ({ requestPayload: AnswererService.generateRequestPayload(nextCall()), data: reply }),
  };
}
