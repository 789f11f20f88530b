import { decodeText } from "@kit/foundation/decodeText";
import { useEffect, useState } from "react";
import type { SignedAddress } from "./useSignedAddress";

/** The text of a file: undefined until it has come, and null when it can't be read. */
export function useFileText({ status, url }: SignedAddress = { status: "loading" }): string | null | undefined {
  const [read, setRead] = useState<{ of: string; text: string | null }>();

  useEffect(() => {
    if (!url) return;
    const reading = new AbortController();
    async function readText(address: string) {
      const reply = await fetch(address, { signal: reading.signal });
      if (!reply.ok) throw new Error(`The file's server answered with status ${reply.status}`);
      return decodeText(await reply.arrayBuffer());
    }
    readText(url)
      .catch((error) => {
        if (!reading.signal.aborted) console.error("Error reading a file:", error);
        return null;
      })
      .then((text) => !reading.signal.aborted && setRead({ of: url, text }));
    return () => reading.abort();
  }, [url]);

  if (url) return read?.of === url ? read.text : undefined;
  return status === "loading" ? undefined : null;
}
