/*
 * Tests how accounts and workspaces get their records, against a real journal in a temporary
 * folder that each test gets anew and that is removed afterwards.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { Control } from "../control/Control";
import { Journal } from "../storage/Journal";
import { createWork } from "../work";
import { activateWorkspaces } from "./activateWorkspaces";
import { RecordStore } from "./RecordStore";
import { registerUser } from "./registerUser";

let folder = "";
let journal: Journal;
let records: RecordStore;

beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), "records-"));
  journal = await Journal.open(join(folder, "journal"));
  records = new RecordStore(journal);
});
afterEach(async () => {
  // Closed first, so that the journal is no longer in use when its folder goes.
  await journal.close();
  rmSync(folder, { recursive: true });
});

it("gives a new account one record, which waits for the onboarding", async () => {
  const person = { sub: "s", email: "New.Person@x.example" };
  await registerUser(records, person);
  await registerUser(records, person);
  // An array must match in length too, so this also proves that the second call added nothing.
  expect(records.list("User")).toMatchObject([
    { owner: "s", user_email: "new.person@x.example", username: "New.Person", isOnboarded: false },
  ]);
});

it("opens a new workspace after a while, also one that the last run left closed", async () => {
  const workspace = { title: "New", visibility: "shared", type: "flat", userID: "u" } as const;
  const { id: left } = await records.create("Workspace", workspace);
  const work = createWork(1000);
  // Starts between the two creations: it finds `left` in the list of existing workspaces and hears
  // of `created` through its subscription.
  activateWorkspaces({ records, control: new Control(), work });
  const { id: created, workspaceToken } = await records.create("Workspace", workspace);
  // `create` returns the record as it was first written; the key comes with a later update.
  expect(workspaceToken).toBeUndefined();
  await vi.waitFor(() => {
    for (const id of [left, created]) {
      expect(records.get("Workspace", id)).toMatchObject({
        workspaceToken: expect.any(String),
        workspaceTokenID: expect.any(String),
        activeUntil: expect.any(String),
      });
    }
  });
  work.end();
});
