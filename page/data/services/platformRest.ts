import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { type ApiResponse, apiClient, failedResponse, type HttpRequest } from "../HttpClient";
import { secureAPI } from "../secureAPI";
import { untilSilent } from "../untilSilent";
import { withQuery } from "../withQuery";

/**
 * Asks the platform's REST API in the name of the signed-in user. What has no answer for a minute counts as failed. A read
 * then ends, as it would keep others from their turn; a write goes on.
 */
export async function askAsUser<Reply = unknown>(
  method: HttpRequest["method"],
  path: string,
  query: Record<string, unknown> = {},
  body?: unknown,
): Promise<ApiResponse<Reply>> {
  const address = withQuery(EnvironmentConfig.REST_ENDPOINT + path, query);
  let lateAnswer: Promise<ApiResponse<Reply>> | undefined;
  return untilSilent((_goOn, silence) => {
    const signal = method === "GET" ? silence : null;
    lateAnswer = secureAPI<Reply>(apiClient, method, address, null, body, true, null, null, signal);
    return lateAnswer;
  }).catch((error) => ({ ...failedResponse(error), lateAnswer }));
}
