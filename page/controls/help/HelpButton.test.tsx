import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import { holdBack } from "@page/data/testing/untilAnswered";
import { FrameStage } from "@page/frame/testing/FrameStage";
import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { supportUrl } from "@page/state/appSettings";
import { appHistory } from "@page/state/Routing";
import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, it, vi } from "vitest";
import { HelpButton, type HelpButtonProps } from "./HelpButton";

const user = {};
const openedWindow = vi.fn();

function open(address: string, props: HelpButtonProps = {}) {
  appHistory.replace(address);
  render(
    <ToastProvider>
      <FrameStage user={user} state={{}}>
        <HelpButton show {...props} />
      </FrameStage>
    </ToastProvider>,
  );
  fireEvent.click(screen.getByRole("button", { name: "Help" }));
}

beforeEach(() => {
  vi.spyOn(console, "error").mockReturnValue();
  vi.stubGlobal("open", openedWindow.mockClear());
});

it("shows the section's help page without what could act in it", async () => {
  document.title = "Velquora";
  open("/workspaces");
  await screen.findByText("Workspaces and their settings");
  fireEvent.click(await screen.findByText("A role can be changed at any time."));
  expect(document.title).toBe("Velquora");
  expect(document.querySelector("[role=dialog] :is(script, iframe, [onclick])")).toBeNull();
});

it("stays open when the service has no such page", async () => {
  const answer = holdBack("PageQuery");
  open("/workspaces", { _pageId: 67 });
  await screen.findByText("loadingSupportContent");
  await answer.send();
  expect(screen.queryByText("loadingSupportContent")).toBeNull();
  screen.getByRole("dialog");
});

it.each([
  { why: "the section has no page", address: "/workspaces/W/chats", opened: supportUrl },
  { why: "the token is refused", address: "/workspaces/W/nlp", token: "old", opened: `${supportUrl}/i/6` },
  { why: "it is told to", address: "/workspaces", props: { forceUrlRedirection: true }, opened: `${supportUrl}/i/18` },
  { why: "it is told where", address: "/workspaces/W/chats", props: { _url: "https://a.b" }, opened: "https://a.b" },
])("opens the documentation when $why", async ({ address, token, props, opened }) => {
  if (token) vi.spyOn(EnvironmentConfig, "SUPPORT_TOKEN", "get").mockReturnValue(token);
  open(address, props);
  await expect.poll(() => openedWindow.mock.lastCall?.[0]).toBe(opened);
  await expect.poll(() => screen.queryByRole("dialog")).toBeNull();
});
