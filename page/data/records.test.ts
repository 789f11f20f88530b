import { expect, it } from "vitest";
import { objectCleaner } from "./objectCleaner";
import { copyForCreate, mergeRead, newerCopy, readJson, readJsonList, withoutDeleted } from "./records";

it("reads JSON fields however they arrive", () => {
  expect(['{"a":1}', { a: 1 }, null, undefined, "no JSON"].map(readJson)).toEqual([
    { a: 1 },
    { a: 1 },
    null,
    null,
    null,
  ]);
});

it("reads lists without their empty entries, and anything else as an empty list", () => {
  const fields = ['["a",null,""]', ["a"], "null", "{}", "no JSON", undefined];
  expect(fields.map((field) => readJsonList(field))).toEqual([["a"], ["a"], [], [], [], []]);
});

it("drops deleted and missing records", () => {
  const kept = { id: "a", _deleted: null };
  expect(withoutDeleted([kept, { id: "b", _deleted: true }, null])).toEqual([kept]);
  expect(withoutDeleted(undefined)).toEqual([]);
});

it("takes only a copy that is newer", () => {
  const held = { id: "a", _lastChangedAt: 5 };
  const [older, equal, newer] = [4, 5, 6].map((_lastChangedAt) => ({ id: "a", _lastChangedAt }));
  expect([older, equal, newer].map((arrived) => newerCopy(held, arrived))).toEqual([held, held, newer]);
  expect(newerCopy(held, equal)).toBe(held);
});

it("keeps in a list that was read what has happened meanwhile", () => {
  const [old, gone, removed, stale] = ["old", "gone", "removed", "changed"].map((id) => ({ id, _lastChangedAt: 1 }));
  const [changed, created] = ["changed", "created"].map((id) => ({ id, _lastChangedAt: 5 }));
  const before = [old, gone, removed, stale];
  const now = [old, gone, changed, created];
  const readOld = { id: "old", _lastChangedAt: 3 };
  expect(mergeRead([stale, removed, readOld], before, now)).toEqual([changed, readOld, created]);
});

it("leaves the platform's own fields out of a copy", () => {
  const record = {
    id: "a",
    name: "n",
    createdAt: "",
    _version: 3,
    _deleted: null,
    _lastChangedAt: 1,
    __typename: "Chat",
  };
  expect(copyForCreate(record)).toEqual({ name: "n" });
  expect(record.id).toBe("a");
});

it("removes empty values from the record itself", () => {
  const record = { a: "", b: "  ", c: null, d: [], e: 0, f: false, g: {} };
  expect(objectCleaner(record)).toBe(record);
  expect(record).toEqual({ e: 0, f: false, g: {} });
});
