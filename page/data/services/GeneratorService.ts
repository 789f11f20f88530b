import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { KitHttpClient } from "../HttpClient";
import { objectCleaner } from "../objectCleaner";
import { secureAPI } from "../secureAPI";
import { withQuery } from "../withQuery";
import { askAI, noAnswer, type Switch } from "./aiEndpoint";

export interface GeneratorCall {
  prompts: { text: string; scope?: string; styles?: string[]; targetLanguage?: string }[];
  /** The workspace's key, which this endpoint wants in the body too. */
  token?: string | null;
  workspaceid: string;
  options?: {
    temperature?: number;
    maxTokens?: number;
    topP?: number;
    presencePenalty?: number;
    frequencyPenalty?: number;
  };
  topics?: string[];
  stream?: Switch;
  /** The output stream into which the platform writes the text. */
  streamid?: string;
  agentid?: string;
}

export interface DetectorCall {
  contents: unknown;
  token?: string | null;
  workspaceid?: string;
}

export interface DetectorResult {
  contents: {
    output: { real_probability: number; fake_probability: number };
    dictionaries?: unknown[];
    id?: string | null;
    shortText?: string;
  }[];
  workspaceid?: string;
}

/** Exactly what is sent, for the screens that show it. */
export const generateRequestPayload = (call: GeneratorCall) =>
  objectCleaner({
    prompts: call.prompts,
    token: call.token,
    workspaceid: call.workspaceid,
    options: call.options,
    topics: call.topics,
    stream: call.stream,
    streamid: call.streamid,
    agentid: call.agentid,
  });

async function getContent(call: GeneratorCall) {
  if (!call.token) return noAnswer;
  return askAI("generator", generateRequestPayload(call), call.token);
}

/** Judges whether a text was written by a machine. */
async function fakeCheck({ contents, token, workspaceid }: DetectorCall) {
  if (!token) return noAnswer;
  return askAI<DetectorResult>("detector", objectCleaner({ contents, token, workspaceid }), token);
}

const getConfig = ({ id }: { id: string }) => {
  const address = withQuery(`${EnvironmentConfig.REST_ENDPOINT}/generate/config`, { workspaceid: id });
  return secureAPI(KitHttpClient, "GET", address, null, null, true);
};

const updateConfig = ({ id, config }: { id: string; config: unknown }) => {
  const address = `${EnvironmentConfig.REST_ENDPOINT}/generate/editConfig`;
  return secureAPI(KitHttpClient, "POST", address, null, { config, workspaceid: id }, true);
};

export const GeneratorService = { getContent, fakeCheck, getConfig, updateConfig, generateRequestPayload };
