import { expect, it } from "vitest";
import type { ChatViewMessage } from "./ChatViewMessage";
import { groupMessages } from "./messageGroups";

const at = (day: number, time: string) => new Date(`2026-06-0${day}T${time}:00`).getTime() / 1000;
const written = (...times: number[]): ChatViewMessage[] => times.map((createdAt) => ({ _id: createdAt, createdAt }));

it("begins a day at the reader's midnight", () => {
  const groups = groupMessages(written(at(3, "09:00"), at(3, "23:59"), at(4, "00:00"), at(4, "18:00")), 0);
  expect(groups.map(({ newDay, messages }) => [newDay, messages.length])).toEqual([
    [at(3, "09:00"), 2],
    [at(4, "00:00"), 2],
  ]);
});

it("keeps the groups when older messages come in above", () => {
  const minutes = Array.from({ length: 18 }, (_, minute) => at(3, `10:${10 + minute}`));
  const before = groupMessages(written(...minutes.slice(7)), 0);
  const after = groupMessages(written(...minutes), 7);
  for (const { key, messages } of before) {
    expect(after.find((group) => group.key === key)?.messages).toEqual(messages);
  }
});
