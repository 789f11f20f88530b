import type { Chat } from "@page/data/model/chats";
import { ChatService } from "@page/data/services/ChatService";
import { renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { userType } from "./appValues";
import type { AppStateManager } from "./useAppStateManager";
import { useRecordLoaders } from "./useRecordLoaders";

const chat = (id: string, name: string, _lastChangedAt = 1, workspaceID = "w") =>
  ({ id, name, _lastChangedAt, workspaceID }) as Chat;

it("reads the chats without undoing what has happened to them meanwhile", async () => {
  userType("Root");
  const [left, renamed, deleted] = [chat("l", "Left", 1, "v"), chat("r", "Tent"), chat("d", "Stove")];
  const state = { activeWorkspaceID: "w", chats: [left, renamed, deleted] };
  const dispatch = (action: string, chats: unknown) => action === "SET_CHATS" && Object.assign(state, { chats });
  const store = { state, dispatch } as unknown as AppStateManager;
  const { result } = renderHook(() => useRecordLoaders(store, () => ({ isAdmin: true, isAIEngineer: true })));

  vi.spyOn(ChatService, "getChats").mockImplementationOnce(async () => {
    state.chats = [chat("n", "New", 2), { ...left }, chat("r", "Tent pole", 2)];
    return { data: { chatsByWorkspace: { items: [renamed, deleted, chat("o", "Other")] } } };
  });
  await result.current.loadChats(false, true);
  expect(state.chats.map(({ name }) => name)).toEqual(["Tent pole", "Other", "New"]);
});
