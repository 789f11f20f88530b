import type { OutputStream } from "../model/chats";
import { createOutputStream, deleteOutputStream, updateOutputStream } from "../operations/GraphQLMutations";
import { getOutputStream } from "../operations/GraphQLQueries";
import { givingRecord, recordOperations } from "./recordOperations";

const outputStreams = recordOperations<OutputStream, "OutputStream">(
  { get: getOutputStream, create: createOutputStream, update: updateOutputStream, delete: deleteOutputStream },
  "OutputStream",
);

export const OutputStreamService = {
  getOutputStream: givingRecord(outputStreams.get),
  createOutputStream: givingRecord(outputStreams.create),
  updateOutputStream: givingRecord(outputStreams.update),
  deleteOutputStream: givingRecord(outputStreams.delete),
};
