import { createOnce } from "@page/controls/records/createOnce";
import type { VersionedRecord } from "@page/data/model/notation";
import type { CreateInput } from "@page/data/services/recordOperations";
import { useRef } from "react";

/** Gives what creates a form's record: one, however often it has to be tried. The next one after it is another. */
export function useCreation<R extends VersionedRecord>(service: Parameters<typeof createOnce<R>>[0]) {
  const id = useRef(crypto.randomUUID());
  return async (fields: CreateInput<R>) => {
    const created = await createOnce(service, { ...fields, id: id.current });
    id.current = crypto.randomUUID();
    return created;
  };
}
