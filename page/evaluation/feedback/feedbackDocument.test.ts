import { expect, it } from "vitest";
import { feedbackDocument } from "./feedbackDocument";

it.each([
  { role: "assistant", text: " Sixty days. *** Sources: returns ", turn: ["assistant", "Sixty days."] },
  { role: "user", text: " A *** tent ", turn: ["user", "A *** tent"] },
  { role: "Mia Lind", text: "How long?", turn: ["user", "How long?"] },
  { role: "system", text: null, turn: ["system", ""] },
])("makes a turn of what $role said", ({ turn, ...message }) => {
  const [title, before, block, end, ...rest] = feedbackDocument("Tents", [message]);
  expect(title).toEqual({ type: "title", children: [{ text: "Tents" }] });
  expect([before, end, rest]).toEqual([{ type: "paragraph", children: [{ text: " " }] }, before, []]);
  expect([block?.ROLE, block?.COMPLETION_TRAINED]).toEqual(turn);
});
