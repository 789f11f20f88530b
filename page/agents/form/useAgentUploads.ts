import { useFormCell } from "@kit/forms/formState";
import { extensionOf } from "@kit/foundation/extensionOf";
import { type ObservableValue, observableValue } from "@kit/foundation/ObservableValue";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { storeRecording } from "@page/controls/speech/storeRecording";
import { uploadFile } from "@page/data/services/uploadFile";
import { useEffect, useMemo } from "react";

type FileField = "icon" | "largeLogo" | "voiceFileKey";

/** The progress of an upload in percent, or undefined when there is none. */
type Progress = ObservableValue<number | undefined>;
type OnProgress = (percentage: number) => void;

/**
 * Uploads the agent's pictures and its voice and puts their keys into the form. This goes on while the section with the
 * field is closed. After a failure the field stays as it was.
 */
export function useAgentUploads(workspaceID: string) {
  const cell = useFormCell();
  const toast = useToast();

  const uploads = useMemo(() => {
    let ending = new AbortController();
    const progress: Record<FileField, Progress> = {
      icon: observableValue<number | undefined>(undefined),
      largeLogo: observableValue<number | undefined>(undefined),
      voiceFileKey: observableValue<number | undefined>(undefined),
    };
    const newest: { [Field in FileField]?: Promise<boolean> } = {};

    /**
     * Uploads a file for a field. When another file was chosen since, that one counts. Resolves to false when the file
     * could not be stored.
     */
    function fill(field: FileField, store: (onProgress: OnProgress) => Promise<string>): Promise<boolean> {
      const filling = takeKey(field, store, () => newest[field] === filling && !ending.signal.aborted);
      newest[field] = filling;
      return filling;
    }

    async function takeKey(
      field: FileField,
      store: (onProgress: OnProgress) => Promise<string>,
      isWanted: () => boolean,
    ): Promise<boolean> {
      try {
        const key = await store((percentage) => isWanted() && progress[field](percentage));
        if (isWanted()) cell().setFieldValue(field, key);
        return true;
      } catch (error) {
        if (!isWanted()) return true;
        console.error("Error uploading a file for the agent:", error);
        return false;
      } finally {
        if (isWanted()) progress[field](undefined);
      }
    }

    function clear(field: FileField) {
      newest[field] = undefined;
      progress[field](undefined);
      cell().setFieldValue(field, null);
    }

    async function send(file: File, importType: string, onProgress: OnProgress) {
      const name = `${Date.now()}${file.name}`;
      await uploadFile(file, {
        filename: `${workspaceID}/${name}`,
        importType,
        contentType: extensionOf(file.name),
        onProgress,
        signal: ending.signal,
      });
      return name;
    }

    return {
      progress,
      /** Resolves once no upload is under way. */
      whenStored: () => Promise.all(Object.values(newest)),
      start() {
        ending = new AbortController();
        return () => ending.abort();
      },

      async uploadAgentImage(file: File | null, isSplashLogo: boolean) {
        const field = isSplashLogo ? "largeLogo" : "icon";
        if (!file) return clear(field);
        progress[field](0);
        const isDone = await fill(field, (onProgress) => send(file, "imported-image", onProgress));
        if (!isDone) toast.show("The picture could not be uploaded. Please try again.", { type: "danger" });
      },

      async uploadVoiceFile(file: File | null) {
        if (!file) return clear("voiceFileKey");
        progress.voiceFileKey(0);
        await fill("voiceFileKey", async (onProgress) => {
          const name = await send(file, "imported_audio_voices", onProgress);
          // A voice is uploaded to one folder, but its key names the other, under which the platform finds it.
          return `imported_audio_files/${workspaceID}/${name}`;
        });
      },

      uploadRecordedVoice: (recording: Blob | undefined) =>
        recording && fill("voiceFileKey", () => storeRecording(recording, workspaceID, { signal: ending.signal })),
    };
  }, [cell, toast, workspaceID]);

  useEffect(() => uploads.start(), [uploads]);
  return uploads;
}
