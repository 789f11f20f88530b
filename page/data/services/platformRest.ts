import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { type ApiResponse, apiClient, failedResponse, type HttpRequest } from "../HttpClient";
import { secureAPI } from "../secureAPI";
import { untilSilent } from "../untilSilent";
import { withQuery } from "../withQuery";

/**
 * Sends a request to the platform's REST API in the name of the signed-in user. Without an answer after a minute it
 * counts as failed. A read is then aborted, because the browser keeps later requests waiting behind open ones. A write
 * goes on, and its answer may still arrive as `lateAnswer`.
 */
export async function askAsUser<Reply = unknown>(
  method: HttpRequest["method"],
  path: string,
  query: Record<string, unknown> = {},
  body?: unknown,
): Promise<ApiResponse<Reply>> {
  const address = withQuery(EnvironmentConfig.REST_ENDPOINT + path, query);
  let lateAnswer: Promise<ApiResponse<Reply>> | undefined;
  return untilSilent((goOn, silence) => {
    const progress = { goOn, signal: method === "GET" ? silence : null };
    lateAnswer = secureAPI<Reply>(apiClient, method, address, null, body, true, null, null, progress).catch(
      failedResponse,
    );
    return lateAnswer;
  }).catch((error) => ({ ...failedResponse(error), lateAnswer }));
}
