import { expect, it } from "vitest";
import { createDrafts, Draft } from "./Draft";

it("keeps unsent words over a reload, for their author alone", () => {
  const draftOf = createDrafts(() => new Draft());
  draftOf("mia", "chat").takeBack("Only written here");
  dispatchEvent(new Event("pagehide"));
  const draftOfNextPage = createDrafts(() => new Draft());
  expect(draftOfNextPage("samir", "chat").read()).toBe("");
  expect(draftOfNextPage("mia", "chat").read()).toBe("Only written here");
  expect(JSON.stringify(sessionStorage)).not.toContain("Only written");
});
