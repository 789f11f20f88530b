/*
 * Checks that a colour reads alike with and without "#".
 */
import { expect, it } from "vitest";
import { Color } from "./Color";

it.each(["#1db8c6", "1db8c6"])("tints %s", (text) => {
  expect(new Color(text).alpha(0.5).css()).toBe("rgba(29, 184, 198, 0.5)");
});
