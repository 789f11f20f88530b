import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { apiClient, type HttpRequest } from "../HttpClient";
import { secureAPI } from "../secureAPI";
import { withQuery } from "../withQuery";

/** Asks the platform's REST API in the name of the signed-in user. */
export const askAsUser = <Reply = unknown>(
  method: HttpRequest["method"],
  path: string,
  query: Record<string, unknown> = {},
  body?: unknown,
) => secureAPI<Reply>(apiClient, method, withQuery(EnvironmentConfig.REST_ENDPOINT + path, query), null, body, true);
