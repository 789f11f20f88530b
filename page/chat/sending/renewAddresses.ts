import type { ObservableValue } from "@kit/foundation/ObservableValue";
import { DocumentFilesService } from "@page/data/services/DocumentFilesService";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { type Attachment, type Attachments, changeEach, keysIn } from "./attachments";

/** A signed address, which is valid for some minutes, or undefined when the storage has no such file. */
export async function findAddress(key: string, workspaceid: string): Promise<string | undefined> {
  const request = { filename: key, context: "pdf", workspaceid };
  const { ok, data, originalError } = await DocumentFilesService.downloadUrlGeneration(request);
  if (!ok) throw originalError ?? new Error("The platform gave no address for a stored file");
  return data?.url;
}

/**
 * Gets new addresses for attachments that were kept while the user was elsewhere. Returns the function that stops it.
 */
export function renewAddresses(attachments: ObservableValue<Attachments>, workspaceid: string): () => void {
  const stops = keysIn(attachments()).map((key) =>
    readUntilKnown(
      () => findAddress(key, workspaceid),
      (address) => {
        // The file's own name stands behind the address.
        const nameOf = (held: Attachment) => held.address.replace(/^[^#]*/, "");
        const renew = (held: Attachment) =>
          address && held.key === key ? { key, address: address + nameOf(held) } : held;
        attachments(changeEach(attachments(), renew));
      },
      (error) => console.error("Error finding the address of an attachment:", error),
    ),
  );
  return () => {
    for (const stop of stops) stop();
  };
}
