import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { KitHttpClient } from "../HttpClient";
import { secureAPI } from "../secureAPI";
import { withQuery } from "../withQuery";
import { askAI, switchOf, workspaceKey } from "./aiEndpoint";

export interface ParserOptions {
  timezone?: string;
  /** Split the text into sentences first. */
  isSplit?: boolean;
  /** Read "I" and "me" as the user. */
  isMyself?: boolean;
  isMedNERenabled?: boolean;
  workspaceID: string;
  forcedLanguage?: string | null;
}

export interface BulkParserCall extends ParserOptions {
  /** Made from the document by its screen. */
  sentences: Record<string, unknown>[];
}

/** Writes the options into the sentences themselves, so that making the payload again changes nothing. */
export function generatePayload({ sentences, workspaceID, ...options }: BulkParserCall) {
  for (const sentence of sentences) {
    Object.assign(sentence, {
      timezone: options.timezone,
      split: switchOf(options.isSplit),
      self: switchOf(options.isMyself),
      med: switchOf(options.isMedNERenabled),
      forcedLanguage: options.forcedLanguage || "def",
    });
  }
  return { sentences, workspaceid: workspaceID };
}

const bulkParseText = ({ token, ...call }: BulkParserCall & { token?: string | null }) =>
  askAI("parser", generatePayload(call), token);

function parseText({ token, text, ...options }: ParserOptions & { token?: string | null; text: string }) {
  const address = withQuery(`${EnvironmentConfig.AI_REST_ENDPOINT}/parser`, {
    text,
    timezone: options.timezone,
    workspaceid: options.workspaceID,
    self: switchOf(options.isMyself),
    med: switchOf(options.isMedNERenabled),
    split: switchOf(options.isSplit),
    forcedLanguage: options.forcedLanguage,
  });
  return secureAPI(KitHttpClient, "GET", address, null, null, false, workspaceKey(token));
}

export const ParserService = { bulkParseText, parseText, generatePayload };
