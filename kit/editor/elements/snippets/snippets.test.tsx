import { act, fireEvent, screen, waitFor } from "@testing-library/react";
import { Transforms } from "slate";
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import type { QuantumElement } from "../../documentValues";
import { block, paragraph } from "../../samples/sampleDocuments";
import { showEditor } from "../testing/showEditor";
import { uploadServer } from "../testing/uploadServer";

const snippet = (properties: Record<string, unknown>): QuantumElement => ({ ...block("editable-void"), ...properties });
const turn = (properties: Record<string, unknown> = {}) =>
  snippet({ is_conversational: true, ROLE: "user", ...properties });
const field = (name: string) => screen.getByRole<HTMLInputElement>("textbox", { name });
const write = (name: string, value: string) => act(async () => fireEvent.change(field(name), { target: { value } }));
const press = (role: string, name: string | RegExp) =>
  act(async () => fireEvent.click(screen.getByRole(role, { name })));

const train = (element: QuantumElement, props = {}) =>
  showEditor([block("title", "Gates"), paragraph("The gate's clock counts."), element, paragraph()], {
    trainGenerationMode: true,
    ...props,
  });
const ask = (properties = {}) => train(snippet(properties), { trainGenerationMode: false, trainAnswerMode: true });

describe("fields", () => {
  it("write at once, and take what changes elsewhere, also when it goes away", async () => {
    const { block: blockAt, edit } = train(turn());
    await write("Message", "When do you pay?");
    expect(blockAt(2).COMPLETION_TRAINED).toBe("When do you pay?");
    await edit((editor) => Transforms.setNodes(editor, { COMPLETION_TRAINED: "Today" }, { at: [2] }));
    expect(field("Message").value).toBe("Today");
    await edit((editor) => Transforms.unsetNodes(editor, "COMPLETION_TRAINED", { at: [2] }));
    expect(field("Message").value).toBe("");
  });

  it("keep the caret at its letter while somebody else writes, and take every key after that", async () => {
    const { block: blockAt, edit } = train(turn({ COMPLETION_TRAINED: "Today" }));
    field("Message").setSelectionRange(2, 2);
    await edit((editor) => Transforms.setNodes(editor, { COMPLETION_TRAINED: "Yes. Today" }, { at: [2] }));
    expect(field("Message").selectionStart).toBe(7);
    await write("Message", "Today");
    expect(blockAt(2).COMPLETION_TRAINED).toBe("Today");
  });

  it("leave undo and redo to the editor", async () => {
    train(turn({ COMPLETION_TRAINED: "Now" }));
    await write("Message", "Now or never");
    const key = (options: object) =>
      act(async () => fireEvent.keyDown(field("Message"), { ctrlKey: true, ...options }));
    expect(await key({ key: "z" })).toBe(false);
    expect(field("Message").value).toBe("Now");
    await key({ key: "Z", shiftKey: true });
    expect(field("Message").value).toBe("Now or never");
  });

  it("cannot be written in while the document is only read", () => {
    train(turn(), { readOnly: true });
    expect(field("Message").readOnly).toBe(true);
    expect(screen.queryByText("Attach image")).toBeNull();
  });
});

describe("a question", () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());
  const isTicked = (name: string) => screen.getByRole("switch", { name }).getAttribute("aria-checked") === "true";
  const isLocked = (name: string) => screen.getByRole<HTMLButtonElement>("switch", { name }).disabled;

  it("takes its context from around it until one is forced", async () => {
    const { block: blockAt } = ask({ ANSWER_IN_CONTEXT: false });
    expect([isTicked("Force context"), isTicked("Answer in context")]).toEqual([false, false]);
    await press("switch", "Force context");
    expect(blockAt(2).ANSWER_IN_CONTEXT).toBe(true);
    expect(isLocked("Answer in context")).toBe(false);
    await act(async () => vi.advanceTimersByTime(1000));
    expect(isLocked("Answer in context")).toBe(true);
    await write("Context override", "Another one");
    await press("switch", "Force context");
    expect(blockAt(2)).toMatchObject({ CONTEXT: "", ANSWER_IN_CONTEXT: true });
    expect(screen.queryByRole("textbox", { name: "Context override" })).toBeNull();
  });

  it("shows its context for a second", async () => {
    ask();
    const ground = () =>
      screen
        .getByText(/clock counts/)
        .closest("p")
        ?.className.includes("inContext");
    await press("button", /Show context/);
    expect(ground()).toBe(true);
    await act(async () => vi.advanceTimersByTime(1000));
    expect(ground()).toBe(false);
  });
});

describe("a turn", () => {
  const roles = () =>
    [...screen.getByRole("combobox", { name: "Role" }).querySelectorAll("option")].map((one) => one.text);

  it.each([
    { name: "an ordinary one", properties: {}, roles: ["User", "Assistant"], chosen: "User", isLocked: false },
    { name: "the system's", properties: { ROLE: "system", IS_SYSTEM: true }, chosen: "System", isLocked: true },
    { name: "a pair", properties: { ROLE: "assistant", IS_DPO: true }, chosen: "Assistant", isLocked: true },
  ])("$name", ({ properties, chosen, isLocked, ...expected }) => {
    train(turn(properties));
    const choice = screen.getByRole<HTMLSelectElement>("combobox", { name: "Role" });
    expect([choice.selectedOptions[0]?.text, choice.disabled]).toEqual([chosen, isLocked]);
    if (expected.roles) expect(roles()).toEqual(expected.roles);
  });

  it("of a prompt: forcing its context either way empties it", async () => {
    const { block: blockAt } = train(snippet({ PROMPT_TRAINED: "Old" }));
    expect(field("Context override").value).toBe("Old");
    await press("switch", "Force");
    expect(blockAt(2)).toMatchObject({ PROMPT_TRAINED: "", IS_CONTEXT_FORCED: false });
    await press("switch", "Force");
    expect(field("Context override").value).toBe("");
  });
});

describe("an attached picture", () => {
  const attach = (name = "gate 3.png") => {
    const file = new File(["picture"], name, { type: "image/png" });
    const chooser = document.querySelector("[accept='image/*']") as HTMLInputElement;
    return act(async () => fireEvent.change(chooser, { target: { files: [file] } }));
  };

  it("finds its turn again after the document has changed, and is shown", async () => {
    const server = await uploadServer();
    const S3downloadUrlRequest = vi.fn().mockResolvedValue({ url: "https://files.example/signed" });
    const { block: blockAt, edit } = train(turn(), {
      S3uploadUrlRequest: server.giveAddress,
      S3downloadUrlRequest,
      workspaceid: "7",
    });
    await attach();
    await waitFor(() => expect(server.received[0]).toMatchObject({ type: "image/png", body: "picture" }));
    await edit((editor) => Transforms.insertNodes(editor, paragraph("New"), { at: [1] }));
    await write("Message", "Look");
    await act(async () => server.answer());

    await screen.findByAltText("Uploaded preview");
    const address = String(blockAt(3).IMAGE_URL);
    expect(address).toMatch(new RegExp(`^${server.origin}/imported-image/7/\\d+_gate%203.png$`));
    expect(S3downloadUrlRequest.mock.lastCall?.[0].filename).toMatch(/^imported-image\/7\/\d+_gate 3.png$/);
    await press("button", "Remove");
    expect(blockAt(3).IMAGE_URL ?? null).toBeNull();
    expect(screen.queryByAltText("Uploaded preview")).toBeNull();
    server.close();
  });

  it("of a turn that is gone changes nothing", async () => {
    const server = await uploadServer();
    const send = vi.spyOn(XMLHttpRequest.prototype, "send");
    const { editor, edit } = train(turn(), { S3uploadUrlRequest: server.giveAddress });
    await attach();
    await waitFor(() => expect(server.received).toHaveLength(1));
    await edit((one) => Transforms.removeNodes(one, { at: [2] }));
    const { children } = editor();
    const [upload] = send.mock.contexts as XMLHttpRequest[];
    const end = new Promise((done) => upload?.addEventListener("loadend", done));
    server.answer();
    await act(() => end);
    expect(editor().children).toBe(children);
    server.close();
  });

  it("that cannot be stored leaves the old one, and another can be tried", async () => {
    const log = vi.spyOn(console, "error").mockImplementation(() => {});
    const { block: blockAt } = train(turn({ IMAGE_URL: "https://files.example/old.png" }), {
      S3uploadUrlRequest: async () => ({ body: "{}" }),
    });
    await attach();
    expect(log).toHaveBeenCalledWith("Error uploading image:", expect.any(Error));
    expect(blockAt(2).IMAGE_URL).toBe("https://files.example/old.png");
    expect(screen.getByText("Attach image")).toBeTruthy();
  });
});
