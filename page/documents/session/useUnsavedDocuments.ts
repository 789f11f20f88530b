import { useUser } from "@page/auth/userContext";
import { useEffect } from "react";
import { unsavedDocuments } from "./unsavedDocuments";

/** Stores what the user wrote last before the program ended. The document that is open now stores it by itself. */
export function useUnsavedDocuments() {
  const userId = useUser().user.id;
  useEffect(() => {
    const left = unsavedDocuments
      .of(userId ?? "")
      .filter(({ documentId }) => !location.pathname.split("/").includes(documentId));
    if (left.length === 0) return;
    void import("./finishDocument").then(({ finishDocument }) => Promise.all(left.map(finishDocument)));
  }, [userId]);
}
