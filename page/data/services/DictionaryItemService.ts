import type { DictionaryItem } from "../model/knowledge";
import { createDictionaryItem, deleteDictionaryItem, updateDictionaryItem } from "../operations/GraphQLMutations";
import { dictionaryItemsByWorkspaceID, getDictionaryItem } from "../operations/GraphQLQueries";
import { givingRecord, listBy, recordOperations } from "./recordOperations";

const dictionaryItems = recordOperations<DictionaryItem, "DictionaryItem">(
  { get: getDictionaryItem, create: createDictionaryItem, update: updateDictionaryItem, delete: deleteDictionaryItem },
  "DictionaryItem",
);

export const DictionaryItemService = {
  createDictionaryItem: givingRecord(dictionaryItems.create),
  updateDictionaryItem: givingRecord(dictionaryItems.update),
  deleteDictionaryItem: dictionaryItems.delete,
  getDictionariesByWorkspaceID: listBy<DictionaryItem, "dictionaryItemsByWorkspaceID">(
    dictionaryItemsByWorkspaceID,
    "workspaceID",
  ),
};
