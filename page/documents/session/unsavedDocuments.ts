import { readJson } from "@page/data/records";
import type { RoomUser } from "./roomAccess";

const prefix = "unsavedDocument ";

/**
 * Documents whose records may lack what somebody wrote last. They are noted on this machine, since the window may close
 * before a record has it.
 */
export const unsavedDocuments = {
  note(document: RoomUser) {
    try {
      localStorage.setItem(prefix + document.documentId, JSON.stringify(document));
    } catch (error) {
      console.error("An unsaved document cannot be noted:", error);
    }
  },

  forget: (documentId: string) => localStorage.removeItem(prefix + documentId),

  of: (userId: string) =>
    Object.keys(localStorage)
      .filter((key) => key.startsWith(prefix))
      .flatMap((key) => readJson<RoomUser>(localStorage.getItem(key)) ?? [])
      .filter((document) => document.userId === userId),
};
