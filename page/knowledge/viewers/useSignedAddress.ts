import { DocumentFilesService } from "@page/data/services/DocumentFilesService";
import { documentExtensionOf, isCrawledPage, storageKeyOf } from "@page/documents/import/externalPath";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useState } from "react";

/** The address at which a file can be read for a limited time. */
export interface SignedAddress {
  status: "loading" | "ready" | "failed";
  /** Missing where the platform has no such file. */
  url?: string;
}

export async function requestAddress(path: string, workspaceid = "") {
  const { data, originalError } = await DocumentFilesService.downloadUrlGeneration({
    workspaceid,
    logId: null,
    type: documentExtensionOf(path),
    filename: storageKeyOf(path),
    context: "pdf",
  });
  if (!data) throw originalError ?? new Error("The platform gave no address for the file");
  return data.url;
}

/** Requests the signed address of a document's file. When the path changes, the answer for the old path is ignored. */
export function useSignedAddress(path: string): SignedAddress {
  const { activeWorkspaceID } = useAppStateManager().state;
  const key = `${activeWorkspaceID} ${path}`;
  const [answer, setAnswer] = useState<{ of: string; address: SignedAddress }>();

  useEffect(() => {
    if (!path || isCrawledPage(path)) return;
    let isCurrent = true;
    const take = (address: SignedAddress) => isCurrent && setAnswer({ of: key, address });
    requestAddress(path, activeWorkspaceID).then(
      (url) => take({ status: "ready", url }),
      (error) => {
        console.error("Error requesting the address of a file:", error);
        take({ status: "failed" });
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [key, path, activeWorkspaceID]);

  return answer?.of === key ? answer.address : { status: "loading" };
}
