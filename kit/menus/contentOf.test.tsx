/*
 * Checks that lists built anew with equal data give equal texts, and that a changed label gives a
 * different one.
 */
import { expect, it } from "vitest";
import { contentOf } from "./contentOf";

it("compares by data, whatever else the list holds", () => {
  const owner: Record<string, unknown> = { id: 1 };
  // The record now contains itself, on which a plain `JSON.stringify` would throw, as it would on
  // the bigint below.
  owner.self = owner;
  const list = (label: string) => [{ label, owner, onPress: () => {}, footer: <p>{label}</p>, size: 1n }];
  expect(contentOf(list("a"))).toBe(contentOf(list("a")));
  expect(contentOf(list("a"))).not.toBe(contentOf(list("b")));
  expect(contentOf(list("a"))).toContain('"id":1');
});
