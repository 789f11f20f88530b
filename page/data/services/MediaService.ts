import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { KitHttpClient } from "../HttpClient";
import { secureAPI } from "../secureAPI";
import { workspaceKey } from "./aiEndpoint";

interface MediaCall<Data> {
  /** The workspace's key. */
  token?: string | null;
  data: Data;
}

export interface AudioTask {
  /** The stored key of a recording. */
  audio_file: string;
  workspaceid: string;
  /** Tell the speakers apart. */
  diarisation?: boolean;
  /** Asks for the text itself, as the composer needs it. Without this, the text comes inside a record. */
  chat_mode?: boolean;
}

export interface VideoTask {
  text_prompt: string;
  /** The stored key of a film. */
  video_file: string;
  workspaceid: string;
}

export interface SpeechTask {
  workspaceid: string;
  text: string;
  chatid?: string;
  lastMessageId?: string;
}

const process = <Reply>(path: string, { token, data }: MediaCall<object>) =>
  secureAPI<Reply>(
    KitHttpClient,
    "POST",
    `${EnvironmentConfig.REST_ENDPOINT}/media/${path}`,
    null,
    data,
    false,
    workspaceKey(token),
  );

export const MediaService = {
  /** Writes down what was said. */
  processAudio: ({ token, data }: MediaCall<AudioTask>) =>
    process<{ contents: string | { text: string } }>("audio", {
      token,
      data: { ...data, diarisation: data.diarisation ?? false },
    }),

  /** Tells what happens in a film. */
  processVideo: (call: MediaCall<VideoTask>) => process<{ contents: string }>("video", call),

  /** The first of the contents is the address of the spoken text. */
  generateAudio: (call: MediaCall<SpeechTask>) => process<{ contents: string[] }>("audio_generation", call),
};
