import { expect, it } from "vitest";
import { atTimeOf, dayText, readDay } from "./dayText";

it.each([
  { text: "05/11/2025", shown: "05/11/2025" },
  { text: "5/1/2025", shown: "05/01/2025" },
  { text: "29/02/2024", shown: "29/02/2024" },
  { text: "29/02/2025", shown: "" },
  { text: "05/13/2025", shown: "" },
  { text: "05/11/20", shown: "" },
  { text: "yesterday", shown: "" },
])("reads '$text' as '$shown'", ({ text, shown }) => {
  expect(dayText(readDay(text))).toBe(shown);
});

it("keeps the time of the replaced date, so that a range includes its last day", () => {
  const end = atTimeOf(new Date(2025, 10, 5), new Date(2025, 9, 1, 23, 59, 59, 999));
  expect(end).toEqual(new Date(2025, 10, 5, 23, 59, 59, 999));
});
