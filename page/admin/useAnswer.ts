import { useEffect, useState } from "react";

/**
 * Calls `ask` again whenever `request` is another object. `last` is the last answer with its own request, so that
 * callers can tell whether it is still useful. An answer that arrives after a newer request is ignored.
 */
export function useAnswer<Request extends object, Answer>(
  request: Request | undefined,
  ask: (request: Request) => Promise<Answer>,
) {
  const [last, setLast] = useState<{ request: Request; answer: Answer }>();
  const [failed, setFailed] = useState<Request>();
  const [attempt, setAttempt] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another request or another attempt asks the platform
  useEffect(() => {
    if (!request) return;
    let isWanted = true;
    ask(request).then(
      (answer) => isWanted && setLast({ request, answer }),
      (error) => {
        console.error("A part of the administration could not be loaded:", error);
        if (isWanted) setFailed(request);
      },
    );
    return () => {
      isWanted = false;
    };
  }, [request, attempt]);

  const hasFailed = request !== undefined && failed === request;
  return {
    last,
    hasFailed,
    isLoading: request !== undefined && !hasFailed && last?.request !== request,
    tryAgain() {
      setFailed(undefined);
      setAttempt(attempt + 1);
    },
  };
}
