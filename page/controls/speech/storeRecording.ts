import { generateRowId } from "@page/data/generateRowId";
import { uploadFile } from "@page/data/services/uploadFile";

/**
 * Uploads a recording into the workspace's storage and resolves to its key. The platform finds out the real format from
 * the content.
 */
export async function storeRecording(
  recording: Blob,
  workspaceId: string,
  progress: Pick<Parameters<typeof uploadFile>[1], "onProgress" | "signal"> = {},
): Promise<string> {
  const { key } = await uploadFile(new File([recording], "audio.wav", { type: "audio/wav" }), {
    filename: `${workspaceId}/${generateRowId()}.wav`,
    importType: "imported_audio_files",
    contentType: "wav",
    ...progress,
  });
  return key;
}
