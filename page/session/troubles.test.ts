import { missingParts } from "@kit/foundation/loadPart";
import { expect, it } from "vitest";
import { signInOutOfReach, tellTrouble, troubles } from "./troubles";

it("names the cause before what follows from it, whichever was noticed first", () => {
  const endFirst = tellTrouble("Your account could not be loaded.");
  const endCause = tellTrouble(signInOutOfReach);
  expect(troubles()).toEqual([signInOutOfReach, "Your account could not be loaded."]);
  endCause();
  expect(troubles()).toEqual(["Your account could not be loaded."]);
  endFirst();
  expect(troubles()).toEqual([]);
});

it("says what helps when parts of the page can't be loaded, until all are there", () => {
  missingParts(2);
  missingParts(1);
  expect(troubles()).toEqual([expect.stringContaining("loading the page again may help")]);
  missingParts(0);
  expect(troubles()).toEqual([]);
});
