import type { ApiResponse } from "@page/data/HttpClient";
import type { AIFailure } from "@page/data/services/aiEndpoint";

const gatewayTimeout = 504;

export type AIReply = ApiResponse<AIFailure>;

/** What a reply says of a run that cannot go on. */
export function failureOf({ ok, status, data, problem }: AIReply): AIFailure | undefined {
  // Long texts outlive the gateway's patience, and come all the same.
  if (status === gatewayTimeout || problem === "timeout") return undefined;
  if (data?.errorCode) return data;
  if (ok) return undefined;
  return { errorDetail: problem === "network" ? "No connection to the platform" : "The platform could not answer" };
}

export const failureText = ({ errorMessage, errorDetail }: AIFailure) =>
  [errorMessage, errorDetail].filter(Boolean).join(" - ");
