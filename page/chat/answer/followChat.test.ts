import * as following from "@page/data/followSteadily";
import type { ChatMessage } from "@page/data/model/chats";
import { afterEach, expect, it, vi } from "vitest";
import { ChatDraft } from "../ChatDraft";
import { OpenChat } from "../OpenChat";
import { followChat } from "./followChat";

afterEach(() => void vi.useRealTimers());

it("leaves out what is written in another chat", () => {
  vi.useFakeTimers();
  const tell: ((record: ChatMessage) => void)[] = [];
  vi.spyOn(following, "followSteadily").mockImplementation((_, { onRecord }) => {
    tell.push(onRecord as (record: ChatMessage) => void);
    return () => {};
  });
  const chat = new OpenChat("own", new ChatDraft());
  followChat(chat, { getMode: () => null, takeRecord() {}, judgeAnswer() {}, writeEndOfAnswer: async () => {} });
  const [tellOfNew, tellOfChange] = tell;
  for (const take of [tellOfNew, tellOfChange]) take({ id: "1", chatID: "other", workspaceID: "w" });
  tellOfNew({ id: "2", chatID: "own", workspaceID: "w" });
  vi.runAllTimers();
  expect(chat.state().messages.map(({ _id }) => _id)).toEqual(["2"]);
});
