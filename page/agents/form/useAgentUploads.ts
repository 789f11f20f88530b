import { useToast } from "@kit/display/toast/ToastProvider";
import { type ObservableValue, observableValue } from "@kit/foundation/ObservableValue";
import { useFormCell } from "@kit/inputs/forms/formState";
import { storeRecording } from "@page/controls/speech/storeRecording";
import { extensionOf, uploadFile } from "@page/data/services/uploadFile";
import { useEffect, useMemo } from "react";

type FileField = "icon" | "largeLogo" | "voiceFileKey";

/** How much of a file has arrived, in percent. Nothing while none is on its way. */
type Progress = ObservableValue<number | undefined>;

/**
 * Brings the agent's pictures and its voice into the storage and their keys into the form, also while the section of the
 * field is closed. What fails leaves the field as it is.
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
    const newest: { [Field in FileField]?: object } = {};

    /** Of two files for one field the one that was chosen last counts. */
    async function fill(field: FileField, store: () => Promise<string>): Promise<boolean> {
      const own = {};
      newest[field] = own;
      const isWanted = () => newest[field] === own && !ending.signal.aborted;
      try {
        const key = await store();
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

    async function send(field: FileField, file: File, importType: string) {
      const name = `${Date.now()}${file.name}`;
      await uploadFile(file, {
        filename: `${workspaceID}/${name}`,
        importType,
        contentType: extensionOf(file.name),
        onProgress: progress[field],
        signal: ending.signal,
      });
      return name;
    }

    return {
      progress,
      start() {
        ending = new AbortController();
        return () => ending.abort();
      },

      async uploadAgentImage(file: File | null, isSplashLogo: boolean) {
        const field = isSplashLogo ? "largeLogo" : "icon";
        if (!file) return clear(field);
        const isDone = await fill(field, () => send(field, file, "imported-image"));
        if (!isDone) toast.show("The picture could not be uploaded. Please try again.", { type: "danger" });
      },

      async uploadVoiceFile(file: File | null) {
        if (!file) return clear("voiceFileKey");
        await fill("voiceFileKey", async () => {
          const name = await send("voiceFileKey", file, "imported_audio_voices");
          // Asked for by the name of one folder, voices lie in the other.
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
