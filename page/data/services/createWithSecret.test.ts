import { workspaceIds } from "@platform/seed/ids";
import { beforeEach, expect, it, vi } from "vitest";
import { platform } from "../testing/platform";
import { signInAs } from "../testing/signInAs";
import { AuthorisationService } from "./AuthorisationService";
import { createWithSecret } from "./createWithSecret";
import { givingRecord, wholeList } from "./recordOperations";

const service = {
  get: givingRecord(AuthorisationService.getAuthorisation),
  create: givingRecord(AuthorisationService.createAuthorisation),
  update: givingRecord(AuthorisationService.updateAuthorisation),
};
const workspaceID = workspaceIds.support;
const create = (id: string, name: string) =>
  createWithSecret({
    service,
    fields: { id, name, type: "bearer", workspaceID },
    secret: "the-secret",
    referenceField: "tokenSecret",
  });
const stored = async () => wholeList(AuthorisationService.getAuthorisations)(workspaceID);

beforeEach(async () => {
  vi.spyOn(console, "error").mockReturnValue();
  await signInAs("ines");
});

it.each(["createAuthorisation", "updateAuthorisation"])("goes on when the answer to %s is lost", async (operation) => {
  const before = await stored();
  const id = crypto.randomUUID();
  await platform.disturb(operation, { effect: "lose", times: 1 });
  expect(await create(id, operation)).toMatchObject({ id, tokenSecret: `${workspaceID}/${id}` });
  expect(await stored()).toHaveLength(before.length + 1);
});

it("completes what it has begun, under a corrected name too and from another form", async () => {
  const id = crypto.randomUUID();
  async function fail(form: string, name: string) {
    await platform.disturb("/secrets/store", { effect: "fail", times: 1 });
    await expect(create(form, name)).rejects.toThrow("Secret could not be created");
  }
  await fail(id, "misspelt");
  await fail(id, "corrected");
  expect(await create(crypto.randomUUID(), "corrected")).toMatchObject({ id, name: "corrected" });
  expect((await stored()).filter(({ name }) => name === "misspelt")).toEqual([]);
});
