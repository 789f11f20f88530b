import { extensionOf } from "@kit/foundation/extensionOf";
import { type S3downloadUrlRequest, signedAddress } from "@kit/text/storedFiles";
import { useEffect, useState } from "react";

/** What a component needs to show stored files. */
export interface FileStorage {
  S3downloadUrlRequest: S3downloadUrlRequest;
  workspaceid?: string;
}

export interface StoredFile {
  key: string;
  /** Absent when the platform has no such file. */
  address?: string;
}

export async function findFile({ S3downloadUrlRequest, workspaceid }: FileStorage, key: string): Promise<StoredFile> {
  const request = { workspaceid, logId: null, type: extensionOf(key) || key, filename: key, context: "pdf" } as const;
  return { key, address: await signedAddress(S3downloadUrlRequest, request) };
}

/** The files of a list of keys, as soon as all their addresses are known. Until then, and after a failure, the last ones stay. */
export function useStoredFiles(keys: readonly string[], { S3downloadUrlRequest, workspaceid }: FileStorage) {
  const [files, setFiles] = useState<readonly StoredFile[]>([]);
  // A message that is drawn again brings an equal list, which needs no new addresses.
  const keysText = JSON.stringify(keys);

  useEffect(() => {
    const closing = new AbortController();
    const storage = { S3downloadUrlRequest, workspaceid };
    async function find() {
      try {
        const found = await Promise.all((JSON.parse(keysText) as string[]).map((key) => findFile(storage, key)));
        if (!closing.signal.aborted) setFiles(found);
      } catch (error) {
        console.warn("Error finding stored files:", error);
        window.addEventListener("online", find, { once: true, signal: closing.signal });
      }
    }
    void find();
    return () => closing.abort();
  }, [keysText, S3downloadUrlRequest, workspaceid]);

  return files;
}
