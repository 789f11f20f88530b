import { RequestWindow } from "../requests/RequestWindow";
import type { useAIQuestions } from "./aiQuestions/useAIQuestions";
import type { useAnswererRun } from "./useAnswererRun";

interface AnswererRequestProps extends Pick<ReturnType<typeof useAnswererRun>, "previewRequest"> {
  aiQuestions: ReturnType<typeof useAIQuestions>;
  parseInProgress: boolean;
  onClose: () => void;
}

/** Shows the request for questions, or the one for their answers. */
export function AnswererRequest({ aiQuestions, previewRequest, parseInProgress, onClose }: AnswererRequestProps) {
  const { isAutoQuestionOn, isRequestCurrent } = aiQuestions;
  const request = isAutoQuestionOn ? aiQuestions.request : previewRequest();
  const reply = request?.data as { errorCode?: number; "q&a"?: unknown[] } | null | undefined;
  return (
    <RequestWindow
      path={isAutoQuestionOn ? "question" : "qa"}
      requestPayload={{ ...request?.requestPayload }}
      data={reply?.errorCode ? reply : reply?.["q&a"]}
      parsingInProgress={parseInProgress}
      isOutputUpToDate={isRequestCurrent}
      onClose={onClose}
    />
  );
}
