import { workspaceIds } from "@platform/seed/ids";
import { afterEach, expect, it, vi } from "vitest";
import { platform } from "../testing/platform";
import { signInAs } from "../testing/signInAs";
import { createOnce } from "./createOnce";
import { FunctionsAndHostingsService } from "./FunctionsAndHostingsService";
import { givingRecord } from "./recordOperations";

const { createAgentFunction, updateAgentFunction, readAllFunctions } = FunctionsAndHostingsService;
const service = { create: givingRecord(createAgentFunction), update: givingRecord(updateAgentFunction) };
const workspaceID = workspaceIds.support;
const create = (id: string, description: string) =>
  createOnce(service, { id, name: "lost", description, parameters: "{}", workspaceID });
const descriptions = async () =>
  (await readAllFunctions(workspaceID)).filter(({ name }) => name === "lost").map(({ description }) => description);

afterEach(() => void vi.useRealTimers());

it("makes one record when the answer is lost, also of two tries", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  await signInAs("ines");
  await platform.disturb("createAgentFunction", { effect: "lose", times: 2 });
  expect(await create(crypto.randomUUID(), "first")).toMatchObject({ description: "first" });

  const id = crypto.randomUUID();
  await platform.disturb("getAgentFunction", { effect: "fail", times: 1 });
  await expect(create(id, "second")).rejects.toThrow();
  expect(await create(id, "second, corrected")).toMatchObject({ id, description: "second, corrected" });
  expect((await descriptions()).sort()).toEqual(["first", "second, corrected"]);
});

it("tells why there is no record", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  await signInAs("ines");
  await platform.disturb("createAgentFunction", { effect: "refuse", times: 1 });
  await expect(create(crypto.randomUUID(), "refused")).rejects.toThrow(/refuse/);
  expect(await descriptions()).not.toContain("refused");
});

it("tells of a failure soon when the platform has gone silent, and stores nothing later", async () => {
  vi.useFakeTimers();
  const update = vi.fn<(typeof service)["update"]>(() => new Promise(() => {}));
  const create = () => Promise.reject(new Error("There was no answer"));
  const input = { id: "f1", name: "lost", description: "", parameters: "{}", workspaceID };
  const creation = expect(createOnce({ create, update }, input)).rejects.toThrow("There was no answer");
  await vi.advanceTimersByTimeAsync(10_000);
  await creation;
  const changesOf = update.mock.calls[0][1] as (held: object) => unknown;
  expect(() => changesOf({})).toThrow("There was no answer");
});
