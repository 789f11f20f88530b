import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import type { Workspace } from "@page/data/model/workspaces";
import { showSideMenu, userType } from "@page/state/appValues";
import { appHistory, Route, Switch } from "@page/state/Routing";
import { act, fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, it, vi } from "vitest";
import { AppRootContext } from "../AppRootContext";
import { PageNotFound } from "../pages/globalPages";
import { FrameStage } from "../testing/FrameStage";
import { MainLayout } from "./MainLayout";

let isMaximised: boolean;
let navigate: (path: string) => void;
const bridge = {
  getPlatform: vi.fn(async () => "win32"),
  windowIsMaximized: async () => isMaximised,
  windowMaximize: async () => {
    isMaximised = !isMaximised;
  },
  windowMinimize: vi.fn(),
  windowClose: vi.fn(),
  onNavigate: (listener: typeof navigate) => {
    navigate = listener;
    return () => {};
  },
  logout: vi.fn(async () => {}),
  clearTokens: vi.fn(),
};
const setCurrentView = vi.fn();
const user = {};
const workspaces = [{ id: "W", title: "Alpha", userID: "me" }] as Workspace[];

async function open(address: string) {
  appHistory.replace(address);
  render(
    <AppRootContext value={{ setCurrentView }}>
      <ToastProvider>
        <FrameStage user={user} state={{ workspaces, activeWorkspaceID: "W" }}>
          <MainLayout width={1280} height={800} sideMenuOpen>
            <Switch>
              <Route path="/nowhere" component={PageNotFound} />
              <Route>the screen</Route>
            </Switch>
          </MainLayout>
        </FrameStage>
      </ToastProvider>
    </AppRootContext>,
  );
  await act(async () => {});
}
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole("button", { name })));

beforeEach(() => {
  Object.assign(globalThis, { desktopBridge: bridge });
  vi.resetAllMocks();
  isMaximised = false;
  userType("Root");
  showSideMenu(true);
});

it("has the buttons of a window on Windows, which follow the window", async () => {
  await open("/workspaces/W/chats");
  await press("Minimise");
  await press("Close");
  // The real bridge can't transfer an event, so there must be no argument.
  expect([bridge.windowMinimize, bridge.windowClose].map(({ mock }) => mock.calls)).toEqual([[[]], [[]]]);
  await press("Maximise");
  screen.getByRole("button", { name: "Restore" });
  isMaximised = false;
  await act(async () => void window.dispatchEvent(new Event("resize")));
  screen.getByRole("button", { name: "Maximise" });
});

it("leaves room for the system's own buttons on a Mac", async () => {
  bridge.getPlatform.mockResolvedValue("darwin");
  await open("/workspaces/W/chats");
  expect(document.getElementById("window-controls")).toBeNull();
  const margin = () => screen.getByRole("button", { name: /the menu$/ }).style.marginLeft;
  expect(margin()).toBe("0px");
  await press("Close the menu");
  expect(margin()).toBe("65px");
  await act(async () => appHistory.push("/workspaces"));
  expect(margin()).toBe("80px");
});

it("opens what the desktop process asks for, and the workspaces in place of a wrong address", async () => {
  await open("/workspaces/W/chats");
  await act(async () => navigate("/profile/profile_settings"));
  expect(location.pathname).toBe("/profile/profile_settings");
  await act(async () => navigate("/nowhere"));
  expect(location.pathname).toBe("/workspaces");
  screen.getByRole("banner");
});

it("signs out, and stays where it is when that fails", async () => {
  await open("/workspaces/W/chats");
  bridge.logout.mockRejectedValueOnce(new Error("Authentication service not ready."));
  await press("Logout");
  screen.getByText("LogoutFailure");
  expect(location.pathname).toBe("/workspaces/W/chats");
  expect(setCurrentView).not.toHaveBeenCalled();

  await press("Logout");
  screen.getByText("LogoutMessage");
  expect(location.pathname).toBe("/");
  expect(setCurrentView).toHaveBeenCalledWith("auth");
  expect(bridge.clearTokens).toHaveBeenCalledOnce();
});
