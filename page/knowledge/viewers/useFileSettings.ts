import { useToast } from "@kit/windows/toast/ToastProvider";
import { type TrainingDataDocument, TrainingDataService } from "@page/data/services/TrainingDataService";
import { readStored } from "@page/documents/editing/readStored";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useState } from "react";

const fields = [
  "file_description",
  "workspaceid",
  "tabular_chunk_size",
  "tabular_overlap",
  "tabular_separator",
] as const;

/** The description by which agents find a file, and how its tables are cut into chunks. */
export interface FileSettings {
  file_description: string;
  tabular_chunk_size: number;
  tabular_overlap: number;
  tabular_separator: string;
}

const settingsOf = (document: Partial<TrainingDataDocument>): FileSettings => ({
  file_description: document.file_description || "",
  tabular_chunk_size: document.tabular_chunk_size || 10,
  tabular_overlap: document.tabular_overlap || 1,
  tabular_separator: document.tabular_separator || ",",
});

/** The settings of a document's file. They are undefined while those of the document are being read. */
export function useFileSettings(documentId: string) {
  const { activeWorkspaceID = "" } = useAppStateManager().state;
  const toast = useToast();
  const [held, setHeld] = useState<{ of: string; settings: FileSettings }>();
  const [isSaving, setIsSaving] = useState(false);

  useEffect(() => {
    if (!documentId || !activeWorkspaceID) return;
    return readUntilKnown(
      () => readStored(documentId, activeWorkspaceID, fields),
      (document) => setHeld({ of: documentId, settings: settingsOf(document ?? {}) }),
      (error) => console.error("Error while fetching document data", error),
    );
  }, [documentId, activeWorkspaceID]);

  const settings = held?.of === documentId ? held.settings : undefined;

  /** Resolves to whether the platform has stored the changes. The user is told the result. */
  async function save(changes: Partial<FileSettings>, savedText: string, failedText: string): Promise<boolean> {
    setIsSaving(true);
    try {
      const reply = await TrainingDataService.updateTrainingData({
        fields: { id: documentId, workspaceid: activeWorkspaceID, ...changes },
      });
      if (!reply.ok) throw reply.originalError ?? new Error("The platform has refused the change");
      setHeld((newest) =>
        newest?.of === documentId ? { of: documentId, settings: { ...newest.settings, ...changes } } : newest,
      );
      toast.show(savedText, { id: failedText, type: "success" });
      return true;
    } catch (error) {
      console.error(failedText, error);
      toast.show(failedText, { id: failedText, type: "danger" });
      return false;
    } finally {
      setIsSaving(false);
    }
  }

  return { settings, isSaving, save };
}
