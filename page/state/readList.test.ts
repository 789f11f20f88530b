import { GraphQLRefusal } from "@page/data/GraphQLClient";
import type { CronJob } from "@page/data/model/integrations";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { readList, readListOnce } from "./readList";
import { createStore } from "./testing/createStore";

const job = (id: string, name = id, _lastChangedAt = 1) => ({ id, name, _lastChangedAt, workspaceID: "A" }) as CronJob;
const shown = ({ state }: ReturnType<typeof createStore>) => [
  state.listStates.jobs,
  ...state.jobs.map(({ name }) => name),
];
const start = () => createStore({ activeWorkspaceID: "A" });

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it("shows the first rows at once, and keeps what happens to them while further ones come", async () => {
  const store = start();
  let goOn = () => {};
  const reading = readListOnce(store, "jobs", async (_, onPage) => {
    onPage?.([job("1"), job("2"), job("3")]);
    await new Promise<void>((resolve) => {
      goOn = resolve;
    });
    onPage?.([job("4")]);
    return [job("1"), job("2"), job("3"), job("4")];
  });
  expect(shown(store)).toEqual(["loading", "1", "2", "3"]);
  store.dispatch("SET_JOBS", [job("new"), job("2", "renamed", 2), job("3")]);
  goOn();
  await reading;
  expect(shown(store)).toEqual(["ready", "renamed", "3", "4", "new"]);
});

it("never puts a late answer into another workspace, nor into a later visit", async () => {
  const store = start();
  store.dispatch("SET_JOBS", [job("1")]);
  const readings = ["B", "A"].map(async (next) => {
    const reading = readListOnce(store, "jobs", async () => [job("late")]);
    store.dispatch("SET_ACTIVE_WORKSPACE_ID", next);
    await reading;
  });
  expect(shown(store)).toEqual([undefined]);
  await Promise.all(readings);
  expect(shown(store)).toEqual([undefined]);
});

it("says that a list has failed, and reads it again by itself; a refusal is not repeated", async () => {
  const store = start();
  const read = vi
    .fn()
    .mockRejectedValueOnce(new Error("offline"))
    .mockResolvedValue([job("1")]);
  const stop = readList(store, "jobs", read, vi.fn());
  await vi.advanceTimersByTimeAsync(10);
  expect(shown(store)).toEqual(["failed"]);
  await vi.advanceTimersByTimeAsync(2000);
  expect(shown(store)).toEqual(["ready", "1"]);
  stop();

  const refuse = vi.fn().mockRejectedValue(new GraphQLRefusal("Not Authorized"));
  readList(store, "jobs", refuse, vi.fn());
  await vi.advanceTimersByTimeAsync(60_000);
  expect(refuse).toHaveBeenCalledOnce();
  expect(shown(store)).toEqual(["ready", "1"]);
});
