/*
 * Checks the text field through the DOM, as a user meets it: what it reports, where the caret
 * lands, and how chips and suggestions answer to keys. A stateful wrapper plays the caller, so a
 * reported text comes back as the new value. The helpers look the field up by its role, so a test
 * renders one text field at a time. Texts are entered either in one event, like a paste, or
 * character by character where the caret or the steps between matter.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { useState } from "react";
import { describe, expect, it, vi } from "vitest";
import { AppTextInput, type AppTextInputProps, INPUT_TYPE } from "./AppTextInput";

/**
 * Passes each reported text on to the test's own handler after storing it. A text that the input
 * refuses reaches neither, so the field falls back to the stored one.
 */
function Field({ value, onChangeText, ...rest }: Partial<AppTextInputProps>) {
  const [text, setText] = useState(value ?? "");
  return (
    <AppTextInput
      value={text}
      onChangeText={(newText) => {
        setText(newText);
        onChangeText?.(newText);
      }}
      {...rest}
    />
  );
}

const field = () => screen.getByRole<HTMLInputElement>("textbox");

/** Types at the caret as a browser does: the text and the caret change before the event. */
function type(typed: string) {
  for (const character of typed) {
    const { value, selectionStart } = field();
    // `selectionStart` is null for input types without a text selection, such as email. The
    // character then goes to the end.
    const caret = selectionStart ?? value.length;
    const text = value.slice(0, caret) + character + value.slice(caret);
    // The caret is part of the event's target because the input reads it there to find the mention
    // being typed. Adding 1 fits characters of one UTF-16 unit.
    fireEvent.input(field(), { target: { value: text, selectionStart: caret + 1, selectionEnd: caret + 1 } });
  }
}
/**
 * Returns false if a handler prevented the key's default action, which tests use to see whether
 * Enter was taken.
 */
const press = (key: string) => fireEvent.keyDown(field(), { key });

describe("what is reported", () => {
  // Of an escape sequence only the control character goes, so "[1m" stays, as does the direction
  // mark U+202E. Capitals may lengthen a text: "straße" has 6 letters, "STRASSE" 7.
  it.each([
    { typed: "a\u0000b\u001b[1m\u202E é 👩‍👩‍👧 מה", reported: "ab[1m\u202E é 👩‍👩‍👧 מה" },
    { typed: "x".repeat(10_000), reported: "x".repeat(10_000) },
    { typed: "straße", autoCapitalise: true, reported: "STRASSE" },
    { typed: "line\n\tline", multiline: true, reported: "line\n\tline" },
  ])("of $typed.length characters", ({ typed, reported, ...props }) => {
    const onChangeText = vi.fn();
    render(<Field onChangeText={onChangeText} {...props} />);
    fireEvent.input(field(), { target: { value: typed } });
    expect(onChangeText).toHaveBeenLastCalledWith(reported);
    expect(field().value).toBe(reported);
  });

  it("keeps the caret where letters become capitals", () => {
    render(<Field value="AC" autoCapitalise />);
    field().setSelectionRange(1, 1);
    // The DOM holds "AbC" when the event arrives and "ABC" afterwards. Rewriting a value can throw
    // the caret to the end, here 3, so 2 shows that it was kept.
    type("b");
    expect([field().value, field().selectionStart]).toEqual(["ABC", 2]);
  });
});

it("refuses a prompt of the greatest length and more, and lets it be emptied", () => {
  render(<Field inputType={INPUT_TYPE.PROMPT} maxCharacters={2} />);
  // With a limit of 2, "a" passes and "ab" is refused, because a prompt must stay shorter than its
  // limit.
  type("ab");
  expect(field().value).toBe("a");
  expect(screen.getByRole("alert").textContent).toBe("The text has reached the maximum length");
  fireEvent.input(field(), { target: { value: "" } });
  expect(field().value).toBe("");
  expect(screen.queryByRole("alert")).toBeNull();
});

describe("chips", () => {
  // A domain without a dot is accepted, but one that ends in a dot isn't.
  it.each([
    { text: "eva@example", problem: undefined },
    { text: "eva@example.com", problem: "The email address already exists" },
    { text: "eva lind@example.com", problem: "Invalid email address" },
    { text: "eva@example.", problem: "Invalid email address" },
  ])("Enter on $text: $problem", ({ text, problem }) => {
    const onTagsChanged = vi.fn();
    const tags = ["eva@example.com"];
    render(<Field value={text} inputType={INPUT_TYPE.EMAIL} showTextChips tags={tags} onTagsChanged={onTagsChanged} />);
    press("Enter");
    expect(screen.queryByRole("alert")?.textContent).toBe(problem);
    // The first list is reported once at the start, so after a refusal that is still the last
    // call.
    expect(onTagsChanged).toHaveBeenLastCalledWith(problem ? tags : [...tags, text]);
    expect(field().value).toBe(problem ? text : "");
  });

  it("reports an entered text also where no chips are shown", () => {
    const onTagAdded = vi.fn();
    render(<Field value="" onTagAdded={onTagAdded} />);
    // Enter on an empty field must report nothing; otherwise the list of calls below would have
    // two entries.
    press("Enter");
    type("orders");
    press("Enter");
    expect(onTagAdded.mock.calls).toEqual([["orders"]]);
    expect(field().value).toBe("orders");
  });

  it("takes new tags over when their number changes, and deletes equal ones together", () => {
    const onDeleteTagClick = vi.fn();
    const chips = { showTextChips: true, isTagDeletable: true, onDeleteTagClick };
    const { rerender } = render(<Field tags={["a", "b"]} {...chips} />);
    // Still two tags, so "a" and "b" stay. Only the third tag below makes the field take the new
    // list.
    rerender(<Field tags={["c", "d"]} {...chips} />);
    expect(screen.queryByText("c")).toBeNull();
    rerender(<Field tags={["c", "d", "c"]} {...chips} />);
    fireEvent.click(screen.getAllByRole("button", { name: "Remove c" })[0] as HTMLElement);
    expect(screen.getAllByRole("button").map((button) => button.ariaLabel)).toEqual(["Remove d"]);
    expect(onDeleteTagClick).toHaveBeenCalledWith("c");
  });
});

describe("mentions", () => {
  const mentions = [
    { id: "web_search", label: "web_search", name: "Web search" },
    { id: "read_file", label: "read_file", description: "Reads a file" },
    { id: 7, label: "Calculator" },
  ];
  // Cuts off "Suggest ", which has 8 characters, and leaves the label.
  const shown = () => screen.queryAllByRole("button", { name: /^Suggest/ }).map((entry) => entry.ariaLabel?.slice(8));
  const current = () => screen.queryByRole("button", { current: true })?.ariaLabel?.slice(8);

  it("puts the chosen one in place of what was typed, with the caret behind it", () => {
    const onMentionSelect = vi.fn();
    render(<Field value="Use  first" multiline mentioning mentions={mentions} onMentionSelect={onMentionSelect} />);
    // Position 4 lies between the two spaces, so the "@" begins a word in the middle of the text.
    field().setSelectionRange(4, 4);
    type("@");
    expect(shown()).toHaveLength(3);
    for (const _ of mentions) press("ArrowDown");
    expect(current()).toBe("Calculator");
    type("file");
    expect(shown()).toEqual(["read_file"]);
    // The third suggestion was highlighted and is gone. Enter neither chooses one nor begins a new line.
    expect(press("Enter")).toBe(false);
    expect(field().value).toBe("Use @file first");
    press("ArrowUp");
    press("Enter");
    // The inserted mention brings its own space, which joins the one already before "first". The
    // caret stands between them, at 15.
    expect(field().value).toBe("Use @read_file  first");
    expect(field().selectionStart).toBe("Use @read_file ".length);
    expect(onMentionSelect).toHaveBeenCalledWith(mentions[1]);

    type("then");
    expect(shown()).toEqual([]);
  });

  it("closes by Escape without closing the window around it", () => {
    const closeWindow = vi.fn();
    // React handles the key below the body, so this listener hears it only if the field lets it
    // pass on.
    document.body.addEventListener("keydown", closeWindow);
    render(<Field multiline mentioning mentions={mentions} />);
    type("@");
    press("Escape");
    expect(shown()).toEqual([]);
    expect(closeWindow).not.toHaveBeenCalled();
    press("Escape");
    expect(closeWindow).toHaveBeenCalledOnce();
    document.body.removeEventListener("keydown", closeWindow);
  });

  it("leaves all keys but Escape alone unless it is asked to take them", () => {
    render(<Field multiline mentions={mentions} />);
    type("@");
    expect(shown()).toHaveLength(3);
    // True means that the key kept its default action, a new line, although suggestions are open.
    expect(press("Enter")).toBe(true);
    press("Escape");
    expect(shown()).toEqual([]);
  });
});
