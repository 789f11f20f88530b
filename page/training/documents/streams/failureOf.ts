import type { ApiResponse } from "@page/data/HttpClient";
import type { AIFailure } from "@page/data/services/aiEndpoint";

const gatewayTimeout = 504;

export type AIReply = ApiResponse<AIFailure>;

/** The failure in a reply. Undefined while the text may still come. */
export function failureOf({ ok, status, data, problem }: AIReply): AIFailure | undefined {
  // A long text takes longer than the gateway waits, but it still arrives.
  if (status === gatewayTimeout || problem === "timeout") return undefined;
  if (data?.errorCode) return data;
  if (ok) return undefined;
  return { errorDetail: problem === "network" ? "No connection to the platform" : "The platform could not answer" };
}

export const failureText = ({ errorMessage, errorDetail }: AIFailure) =>
  [errorMessage, errorDetail].filter(Boolean).join(" - ");
