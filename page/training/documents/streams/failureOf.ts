import type { ApiResponse } from "@page/data/HttpClient";
import type { AIFailure } from "@page/data/services/aiEndpoint";

const gatewayTimeout = 504;

export type AIReply = ApiResponse<AIFailure>;

/** A long text takes longer than the gateway waits. The reply is then a failure, but the text still arrives. */
export const mayStillBeAnswered = ({ status, problem }: AIReply) => status === gatewayTimeout || problem === "timeout";

/** The failure in a reply. */
export function failureOf({ ok, data, problem }: AIReply): AIFailure | undefined {
  if (data?.errorCode) return data;
  if (ok) return undefined;
  return { errorDetail: problem === "network" ? "No connection to the platform" : "The platform could not answer" };
}

export const failureText = ({ errorMessage, errorDetail }: AIFailure) =>
  [errorMessage, errorDetail].filter(Boolean).join(" - ");
