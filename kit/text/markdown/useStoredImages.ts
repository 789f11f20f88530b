import { useCallback, useEffect, useRef, useState } from "react";
import { type S3downloadUrlRequest, signedAddress } from "../storedFiles";
import type { TextLook } from "./TextLook";

const storageKey = (key: string, workspaceid = "") =>
  key.startsWith("pdf-image") ? `imported-image/${key}` : `imported-image/${workspaceid}/${key}`;

/**
 * Finds the addresses of a text's stored images, one after the other. A key that failed is asked for again with the next
 * image and when the text is complete.
 */
export function useStoredImages(
  ask: S3downloadUrlRequest | undefined,
  workspaceid: string | undefined,
  isComplete: boolean,
): TextLook["imageAddress"] {
  const [addresses, setAddresses] = useState<ReadonlyMap<string, string>>(new Map());
  // Holds nothing for a key that is still asked for, and "" for a file that the platform doesn't know.
  const answers = useRef(new Map<string, string | undefined>());
  const isSearching = useRef(false);
  // Callers hand over a new function at each of their drawings.
  const request = useRef({ ask, workspaceid });
  request.current = { ask, workspaceid };

  const search = useCallback(async () => {
    const { ask, workspaceid } = request.current;
    if (!ask || isSearching.current) return;
    isSearching.current = true;
    try {
      // Keys that join meanwhile have their turn in the same loop.
      for (const [key, answer] of answers.current) {
        if (answer !== undefined) continue;
        const filename = storageKey(key, workspaceid);
        const address = await signedAddress(ask, { filename, context: "pdf", workspaceid });
        answers.current.set(key, address ?? "");
        if (address) setAddresses((known) => new Map(known).set(key, address));
      }
    } catch (error) {
      console.error("A stored image has no address yet:", error);
    } finally {
      isSearching.current = false;
    }
  }, []);

  useEffect(() => {
    if (isComplete) void search();
  }, [isComplete, search]);

  return useCallback(
    (key) => {
      if (!answers.current.has(key)) {
        answers.current.set(key, undefined);
        void search();
      }
      return addresses.get(key);
    },
    [addresses, search],
  );
}
