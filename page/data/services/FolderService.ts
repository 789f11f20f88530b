import type { Folders } from "../model/knowledge";
import { createFolders, deleteFolders, updateFolders } from "../operations/GraphQLMutations";
import { foldersByWorkspaceID, getFolders } from "../operations/GraphQLQueries";
import { type CreateInput, listBy, recordOperations } from "./recordOperations";

const folders = recordOperations<Folders, "Folders">(
  { get: getFolders, create: createFolders, update: updateFolders, delete: deleteFolders },
  "Folder",
);

/** Creates a folder. A node of the folder tree can be passed as it is: its mark `droppable` is removed first. */
function createFolder(input: CreateInput<Folders> & { droppable?: boolean }) {
  if (input.droppable) delete input.droppable;
  return folders.create(input);
}

export const FolderService = {
  getFolder: folders.get,
  createFolder,
  updateFolder: folders.update,
  deleteFolder: folders.delete,
  getFoldersByWorkspaceID: listBy<Folders, "foldersByWorkspaceID">(foldersByWorkspaceID, "workspaceID"),
};
