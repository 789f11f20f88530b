import { createDrafts } from "@page/controls/chat/Draft";
import { expect, it } from "vitest";
import { ChatDraft } from "./ChatDraft";
import { noAttachments } from "./sending/attachments";

/** Stands for a page that has just been loaded. */
const openPage = () => createDrafts(() => new ChatDraft()).draftOf;

const attachment = (key: string) => ({ key, address: `https://files.example/${key}?signature=secret` });

it("brings unsent files back after a reload, without what would open them, and leaves sent ones out", () => {
  const draft = openPage()("mia", "chat");
  draft.attachments({ ...noAttachments, file: [attachment("sent.pdf")] });
  const [ids, attachments] = [draft.takeIds(), draft.attachments()];
  draft.endSending({ ids, attachments }, true);
  draft.attachments({ ...attachments, image: [attachment("new.png")] });
  dispatchEvent(new Event("pagehide"));
  expect(JSON.stringify(sessionStorage)).not.toContain("secret");
  const image = [{ key: "new.png", address: "https://files.example/new.png" }];
  expect(openPage()("mia", "chat").attachments()).toEqual({ ...noAttachments, image });
  expect(draft.holdsMore()).toBe(false);
});

it.each([
  { what: "a file that is not uploaded yet", add: (draft) => draft.uploads([{ files: [new File([], "a.pdf")] }]) },
  { what: "a recording", add: (draft) => draft.recordings.push(new Blob()) },
  { what: "a recording for the canvas", add: (draft) => draft.canvasDictation.recordings.push(new Blob()) },
] satisfies { what: string; add: (draft: ChatDraft) => unknown }[])(
  "knows that a reload would take $what",
  ({ add }) => {
    const draft = new ChatDraft();
    add(draft);
    expect(draft.holdsMore()).toBe(true);
  },
);
