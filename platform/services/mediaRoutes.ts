import { RequestError, type Routes } from "../http";
import type { Access } from "./access";
import type { FileStorage } from "./files/createFileStorage";
import { optionalText, requiredText } from "./input";

const transcript = "How long can a customer return something?";

/** Speech and films. The stand-in can't understand recordings, so every transcript is the same question. */
export function mediaRoutes(files: FileStorage, { workspaceKey }: Access): Routes {
  async function checkFile(key: string) {
    if (!(await files.downloadAddress(key))) throw new RequestError(404, `There is no file ${key}`);
  }

  return {
    "POST /media/audio": workspaceKey(async (input) => {
      await checkFile(requiredText(input, "audio_file"));
      return { contents: input.chat_mode === true ? transcript : { text: transcript } };
    }),

    "POST /media/video": workspaceKey(async (input) => {
      await checkFile(requiredText(input, "video_file"));
      return { contents: "Two people pitch a tent in the evening. One of its poles is bent." };
    }),

    "POST /media/audio_generation": workspaceKey(async (input, workspace) => {
      requiredText(input, "text");
      const url = await files.downloadAddress(`generated/${workspace.id}/chime.wav`);
      return { contents: [url], chatid: optionalText(input, "chatid") };
    }),
  };
}
