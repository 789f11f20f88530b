import type { CustomPrompt } from "../model/integrations";
import { createCustomPrompt, deleteCustomPrompt, updateCustomPrompt } from "../operations/GraphQLMutations";
import { customPromptsByWorkspace, getCustomPrompt } from "../operations/GraphQLQueries";
import { givingRecord, listBy, recordOperations } from "./recordOperations";

const prompts = recordOperations<CustomPrompt, "CustomPrompt">(
  { get: getCustomPrompt, create: createCustomPrompt, update: updateCustomPrompt, delete: deleteCustomPrompt },
  "CustomPrompt",
);

export const CustomPromptService = {
  createPrompt: givingRecord(prompts.create),
  updatePrompt: givingRecord(prompts.update),
  deletePrompt: prompts.delete,
  getCustomPromptsByWorkspaceID: listBy<CustomPrompt, "customPromptsByWorkspace">(
    customPromptsByWorkspace,
    "workspaceID",
  ),
};
