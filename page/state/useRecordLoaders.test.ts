import type { Chat } from "@page/data/model/chats";
import { ChatService } from "@page/data/services/ChatService";
import { renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { userType } from "./appValues";
import { createStore } from "./testing/createStore";
import { useRecordLoaders } from "./useRecordLoaders";

const chat = (id: string, name: string, _lastChangedAt = 1) => ({ id, name, _lastChangedAt, workspaceID: "w" }) as Chat;

it("reads the chats without undoing what has happened to them meanwhile", async () => {
  userType("Root");
  const [renamed, deleted] = [chat("r", "Tent"), chat("d", "Stove")];
  const store = createStore({ activeWorkspaceID: "w", chats: [renamed, deleted] });
  const { result } = renderHook(() => useRecordLoaders(store, () => ({ isAdmin: true, isAIEngineer: true })));

  vi.spyOn(ChatService, "getChats").mockImplementationOnce(async () => {
    store.dispatch("SET_CHATS", [chat("n", "New", 2), chat("r", "Tent pole", 2)]);
    return { data: { chatsByWorkspace: { items: [renamed, deleted, chat("o", "Other")] } } };
  });
  await result.current.loadChats(false, true);
  expect(store.state.chats.map(({ name }) => name)).toEqual(["Tent pole", "Other", "New"]);
});
