import type { VersionedRecord } from "@page/data/model/notation";
import { createOnce } from "@page/data/services/createOnce";
import type { CreateInput } from "@page/data/services/recordOperations";
import { useRef } from "react";

/**
 * Returns a function that creates the record of a form. Repeated attempts create a single record. After a success, the
 * next call creates another one.
 */
export function useCreation<R extends VersionedRecord>(service: Parameters<typeof createOnce<R>>[0]) {
  const id = useRef(crypto.randomUUID());
  return async (fields: CreateInput<R>) => {
    const created = await createOnce(service, { ...fields, id: id.current });
    id.current = crypto.randomUUID();
    return created;
  };
}
