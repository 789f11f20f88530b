import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { type ApiResponse, KitHttpClient } from "../HttpClient";
import { secureAPI } from "../secureAPI";

/** What the AI endpoints answer in place of a result. */
export interface AIFailure {
  errorCode?: number;
  errorMessage?: string;
  errorDetail?: string;
}

/** The AI endpoints read their switches as text. */
export type Switch = "true" | "false";

export const switchOf = (value: unknown): Switch => (value ? "true" : "false");

/** The answer of a request that was not sent because something it needs is missing. */
export const noAnswer: ApiResponse<never> = { ok: false, data: null };

/** Asks in the name of the workspace that `token` belongs to. */
export const askAI = <Reply = unknown>(endpoint: string, payload: object, token?: string | null) =>
  secureAPI<Reply & AIFailure>(
    KitHttpClient,
    "POST",
    `${EnvironmentConfig.AI_REST_ENDPOINT}/${endpoint}`,
    null,
    payload,
    false,
    workspaceKey(token),
  );

export const workspaceKey = (token?: string | null) => (token ? { "x-api-key": token } : null);
