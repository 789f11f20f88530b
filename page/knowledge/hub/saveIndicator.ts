import type { DocumentEditor } from "@page/documents/DocumentEditor";
import type { DocumentStatusHeaderProps } from "@page/documents/status/DocumentStatusHeader";

type SaveState = Pick<DocumentEditor, "updateAPIInProgress" | "createAPIInProgress" | "isSaved" | "updateAPIError">;

const look = (label: string, color: string) => ({ label, color, icon: "save" }) satisfies DocumentStatusHeaderProps;

/** Tells in the bar above a document whether its last changes are saved. */
export function saveIndicator({ updateAPIInProgress, createAPIInProgress, isSaved, updateAPIError }: SaveState) {
  if (updateAPIInProgress || createAPIInProgress) return look("Saving...", "orange");
  if (!isSaved) return look("Not saved", "red");
  return updateAPIError ? look("Error while saving", "red") : look("Saved", "green");
}
