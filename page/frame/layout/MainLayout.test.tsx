import type { Workspace } from "@page/data/model/workspaces";
import { userType } from "@page/state/appValues";
import { appHistory, Route, Switch } from "@page/state/Routing";
import { routes } from "@page/state/routes";
import { type AppStateManager, useAppStateManager } from "@page/state/useAppStateManager";
import { act, fireEvent, render, screen } from "@testing-library/react";
import { Profiler } from "react";
import { expect, it, vi } from "vitest";
import { AccessDeniedPage, MfaRequiredScreen, PageNotFound } from "../pages/globalPages";
import { FrameStage } from "../testing/FrameStage";
import { MainLayout } from "./MainLayout";

const workspaces = [
  { id: "A", title: "Alpha", userID: "me" },
  { id: "B", title: "Beta", userID: "me" },
] as Workspace[];
const user = {};
let store: AppStateManager;

function Screen() {
  store = useAppStateManager();
  return "the screen";
}

function open(address: string, onRender = () => {}) {
  userType("Root");
  appHistory.replace(address);
  render(
    <FrameStage user={user} state={{ workspaces }}>
      <Profiler id="frame" onRender={onRender}>
        <MainLayout width={1280} height={800} sideMenuOpen>
          <Switch>
            <Route path={routes.accessDenied} component={AccessDeniedPage} />
            <Route path={routes.mfaRequired} component={MfaRequiredScreen} />
            <Route path="/nowhere" component={PageNotFound} />
            <Route component={Screen} />
          </Switch>
        </MainLayout>
      </Profiler>
    </FrameStage>,
  );
}
const frame = () => screen.queryByRole("banner");

it("makes the workspace of the address the active one, which it stays outside", () => {
  open("/workspaces/B/chats");
  expect(store.state.activeWorkspaceID).toBe("B");
  expect(frame()?.textContent).toContain("Beta");
  act(() => appHistory.push("/workspaces"));
  expect(store.state.activeWorkspaceID).toBe("B");
});

it.each([
  { address: "/nowhere", caption: "The page does not exist", link: "Workspaces selection page", to: "/workspaces" },
  {
    address: "/mfa_required",
    caption: /^MFA required/,
    link: "Go to Account Settings",
    to: "/profile/profile_settings",
  },
  { address: "/mfa_required", caption: /^MFA required/, link: "Back to Workspaces", to: "/workspaces" },
])("gives $address the whole window, until $link", ({ address, caption, link, to }) => {
  open(address);
  screen.getByText(caption);
  expect(frame()).toBeNull();
  fireEvent.click(screen.getByRole("button", { name: link }));
  expect(location.pathname).toBe(to);
  expect(frame()).not.toBeNull();
});

it("has its frame again however such a page is left", () => {
  open("/mfa_required");
  act(() => appHistory.push("/profile/profile_settings"));
  expect(frame()).not.toBeNull();
});

it("refuses access inside the frame", () => {
  open("/accessdenied");
  screen.getByText("You don't have access to this page");
  expect(frame()).not.toBeNull();
});

it("warns of a lost network once it has noticed", () => {
  open("/workspaces/A/chats");
  const warning = () => screen.queryByRole("img", { name: "No network" });
  expect(warning()).toBeNull();
  act(() => store.dispatch("SET_WORKSPACE_COLLAB_READY", false));
  expect(warning()).not.toBeNull();
});

it("is not drawn again by what a screen keeps in the store", () => {
  const onRender = vi.fn();
  open("/workspaces/A/mrc_contents", onRender);
  onRender.mockClear();
  act(() => {
    store.dispatch("SET_INITIAL_MRC_VALUE", []);
    store.dispatch("SET_CHATS", []);
  });
  expect(onRender).not.toHaveBeenCalled();
});
