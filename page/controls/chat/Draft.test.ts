import { expect, it, vi } from "vitest";
import { createDrafts, Draft } from "./Draft";

/** Stands for a page that has just been loaded. */
const openPage = () => createDrafts(() => new Draft()).draftOf;

/** Counts the listeners that make the browser ask before a reload. Earlier tests may have left some. */
function reload(): number {
  const leaving = new Event("beforeunload", { cancelable: true });
  const ask = vi.spyOn(leaving, "preventDefault");
  dispatchEvent(leaving);
  dispatchEvent(new Event("pagehide"));
  return ask.mock.calls.length;
}

it("keeps unsent words over a reload without a question, for their author alone", () => {
  const others = reload();
  openPage()("mia", "chat").takeBack("Only written here");
  expect(reload()).toBe(others);
  const draftOf = openPage();
  expect(draftOf("samir", "chat").read()).toBe("");
  expect(draftOf("mia", "chat").read()).toBe("Only written here");
  expect(JSON.stringify(sessionStorage)).not.toContain("Only written");
});

it("has the browser ask before words go for which there is no room, and keeps those of other places", () => {
  vi.spyOn(console, "error").mockReturnValue();
  const others = reload();
  const draftOf = openPage();
  draftOf("mia", "long").takeBack("x".repeat(10_000_000));
  draftOf("mia", "short").takeBack("Hello");
  expect(reload()).toBe(others + 1);
  expect(openPage()("mia", "short").read()).toBe("Hello");
  draftOf("mia", "long").restore({ text: "" });
});
