import "./generator/ContentCreatorScreen";
import "./answerer/AnswererScreen";
import "./parser/NLPTrainerScreen";
import { emptyEditorValue } from "@kit/editor/documentValues";
import { replaceContent } from "@kit/editor/library/replaceContent";
import { platform } from "@page/data/testing/platform";
import { openPage } from "@page/frame/testing/openPage";
import { workspaceIds } from "@platform/seed/ids";
import { act, fireEvent, screen, waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { findEditor, writeText } from "./testing/screenActions";

/** Whether a reload would ask first. */
const isAsked = () => !dispatchEvent(new Event("beforeunload", { cancelable: true }));

it.each([
  { screenName: "generator", action: "Create", request: "/ai/generator" },
  { screenName: "answerer", action: "Analyse", request: "/ai/answerer" },
  { screenName: "nlp", action: "Review", request: "/ai/parser" },
])("asks before a text goes that nobody has answered ($screenName)", async ({ screenName, action, request }) => {
  vi.spyOn(console, "error").mockReturnValue();
  const { view } = await openPage({ as: "curator", address: `/workspaces/${workspaceIds.support}/${screenName}` });
  expect(isAsked()).toBe(false);
  await writeText(view, "How long can order 48213 be returned?");
  expect(isAsked()).toBe(true);

  const press = async () => fireEvent.click(await screen.findByRole("button", { name: action }));
  await platform.disturb(request, { effect: "fail", times: 1 });
  await press();
  await waitFor(async () => expect((await platform.counts())[request]).toBe(1));
  await waitFor(() => expect(screen.getByRole("button", { name: action })).toHaveProperty("disabled", false));
  expect(isAsked()).toBe(true);
  await press();
  await waitFor(() => expect(isAsked()).toBe(false));

  await writeText(view, " And order 48214?");
  expect(isAsked()).toBe(true);
  const editor = await findEditor(view);
  await act(async () => replaceContent(editor, emptyEditorValue));
  expect(isAsked()).toBe(false);
});
