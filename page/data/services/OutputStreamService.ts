import type { OutputStream } from "../model/chats";
import { createOutputStream, deleteOutputStream, updateOutputStream } from "../operations/GraphQLMutations";
import { getOutputStream } from "../operations/GraphQLQueries";
import { givingRecord, recordOperations } from "./recordOperations";

const outputStreams = recordOperations<OutputStream, "OutputStream">(
  { get: getOutputStream, create: createOutputStream, update: updateOutputStream, delete: deleteOutputStream },
  "OutputStream",
);

/** Texts while the platform writes them. What people thought of one is stored through `HumanFeedbackService`. */
export const OutputStreamService = {
  getOutputStream: givingRecord(outputStreams.get),
  createOutputStream: givingRecord(outputStreams.create),
  updateOutputStream: givingRecord(outputStreams.update),
  deleteOutputStream: givingRecord(outputStreams.delete),
};
