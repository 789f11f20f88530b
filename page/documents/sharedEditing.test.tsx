import type { QuantumDocument } from "@kit/editor/documentValues";
import type { SharedEditor } from "@kit/editor/shared/SharedEditor";
import { createLedger, editAtRandom } from "@kit/editor/shared/testing/randomSession";
import { plain } from "@kit/editor/shared/testing/room";
import { platform } from "@page/data/testing/platform";
import { signInAs } from "@page/data/testing/signInAs";
import { announce } from "@page/session/eventHub";
import { act, waitFor } from "@testing-library/react";
import { createDice } from "@tools/dice";
import { type Editor, Transforms } from "slate";
import { beforeEach, expect, it, vi } from "vitest";
import { createDocument, openDocument, storedDocument } from "./testing/openDocument";

beforeEach(() => signInAs("mia"));

/** Faults of the connection. Each affects one or several of the next messages. */
const disturbances = [
  () => platform.disturb("sharedEditing.message", { effect: "drop", times: 1 }),
  () => platform.disturb("sharedEditing.message", { effect: "fail", times: 1 }),
  () => platform.disturb("sharedEditing.message", { delayMs: 400, times: 3 }),
  () => platform.disturb("sharedEditing.join", { effect: "expire", times: 1 }),
  async () => announce("auth", { event: "tokenExpired" }),
];

/** The environment variable EDITS sets another number, such as 2000 for a long run. */
const edits = Number(process.env.EDITS ?? 150);

it(
  "random edits of three people over bad connections end equal on all pages, the server and the stored document",
  async () => {
    const roll = createDice(edits);
    const ledger = createLedger();
    const id = await createDocument(["title", "one", "two", "three", "four"].map(() => ledger.fresh(8)));
    const people = [await openDocument("mia", id), await openDocument("ines", id), await openDocument("tomas", id)];
    for (const { untilOpen } of people) await untilOpen();
    const editors = people.map(({ document }) => document().editor as Editor);

    for (let step = 1; step <= edits; step++) {
      const who = roll(people.length);
      const editor = editors[who] as Editor;
      await act(async () => ledger.note(who, editor, () => editAtRandom(editor, roll, ledger.fresh)));
      if (step % 15 === 0) await disturbances[roll(disturbances.length)]?.();
      if (roll(3) === 0) await act(() => new Promise((resolve) => setTimeout(resolve, roll(60))));
    }
    await platform.reset();

    const [first] = editors as [Editor];
    const shown = ({ children }: Editor) => plain(children as QuantumDocument);
    await waitFor(
      async () => {
        expect(editors.map(shown)).toEqual(editors.map(() => shown(first)));
        expect(plain((await storedDocument(id))?.document as QuantumDocument)).toEqual(shown(first));
      },
      { interval: 500 },
    );
    expect(ledger.faultsIn(first)).toEqual({ lost: "", doubled: "", returned: "", taken: "" });

    // A new visitor gets the document from the server.
    const visitor = await openDocument("samir", id);
    await visitor.untilOpen();
    expect(shown(visitor.document().editor as Editor)).toEqual(shown(first));
  },
  180_000 + edits * 200,
);

it("an edit that can't be taken over doesn't keep out what others write", async () => {
  const id = await createDocument(["Plan", "tents"]);
  const [mia, ines] = [await openDocument("mia", id), await openDocument("ines", id)];
  for (const { untilOpen } of [mia, ines]) await untilOpen();
  vi.spyOn(mia.document().editor as SharedEditor, "flush").mockImplementationOnce(() => {
    throw new Error("This edit makes no sense");
  });
  await ines.edit((editor) => Transforms.insertText(editor, "Buy ", { at: { path: [1, 0], offset: 0 } }));
  await waitFor(() => expect(mia.lines()).toEqual(["Plan", "Buy tents"]));
});
