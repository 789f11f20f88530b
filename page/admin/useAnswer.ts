import { useEffect, useState } from "react";

/**
 * Asks anew whenever `request` is another object, and gives the last answer together with its own request, which tells
 * whether it is still of use. What comes late, to an earlier request, is dropped.
 */
export function useAnswer<Request extends object, Answer>(
  request: Request | undefined,
  ask: (request: Request) => Promise<Answer>,
) {
  const [last, setLast] = useState<{ request: Request; answer: Answer }>();
  const [failed, setFailed] = useState<Request>();
  const [attempt, setAttempt] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another request, or another try, asks the platform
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
