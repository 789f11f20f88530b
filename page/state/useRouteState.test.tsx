import { AppProvider } from "@kit/foundation/appState";
import { act, renderHook } from "@testing-library/react";
import { expect, it } from "vitest";
import { appStateReducer, initialAppState } from "./AppState";
import { lastPathInWorkspace } from "./appValues";
import { appHistory } from "./Routing";
import { useAppStateManager } from "./useAppStateManager";
import { followRoute, initialRouteState, useRouteState } from "./useRouteState";

const store = { appTabSelection: initialAppState.appTabSelection, activeWorkspaceID: "W" };
const open = (...addresses: string[]) =>
  addresses.reduce((held, address) => followRoute(held, address, store), initialRouteState);

it.each([
  ["/workspaces/W/documents/rc/D", { section: undefined, params: { workspaceId: "W", type: "rc", documentId: "D" } }],
  ["/workspaces/W/documents/cn", { section: "NLP_DOCUMENTS", params: { workspaceId: "W", sectionId: "cn" } }],
  ["/workspaces/W/documents/", { section: "NLP_DOCUMENTS", params: { workspaceId: "W", sectionId: undefined } }],
  ["/workspaces/W/arena_leaderboard", { section: undefined, params: { workspaceId: "W" } }],
  ["/workspaces/W/settings/topic/T%201", { params: { workspaceId: "W", sectionId: "topic", optId: "T 1" } }],
  ["/workspaces", { section: "WORKSPACES_GENERAL", isInWorkspace: false }],
  ["/accessdenied", { isInWorkspace: false }],
  ["/mfa_required", { isInWorkspace: true }],
  ["/foo", initialRouteState],
])("reads %s", (address, expected) => expect(open(address)).toMatchObject(expected));

it("remembers the last address of each screen until the user leaves the workspaces", () => {
  const inside = open("/workspaces/W/chats/C1", "/workspaces/W/mrc_contents", "/foo");
  expect(inside).toMatchObject({ lastChatOpened: "/workspaces/W/chats/C1", params: { workspaceId: "W" } });
  const outside = followRoute(inside, "/profile/profile_settings", store);
  expect(outside).toEqual(initialRouteState);
  expect(followRoute(outside, "/profile/nlp", store).lastProfileTabOpened).toBe("/profile/nlp");
});

it("knows the route from the first drawing on and follows the chosen tab", () => {
  appHistory.push("/workspaces/W/dashboard/model");
  const { result } = renderHook(() => ({ route: useRouteState(), store: useAppStateManager() }), {
    wrapper: ({ children }) => (
      <AppProvider initialState={initialAppState} appReducer={appStateReducer}>
        {children}
      </AppProvider>
    ),
  });
  expect(result.current.route).toMatchObject({ params: { workspaceId: "W" }, section: "DASHBOARD_MODEL" });
  expect(lastPathInWorkspace()).toEqual({ workspaceid: "W", path: "/workspaces/W/dashboard/model" });

  const { appTabSelection } = result.current.store.state;
  act(() =>
    result.current.store.dispatch(
      "SET_TAB_SELECTION",
      appTabSelection.map((entry) => (entry.key === "dashboard" ? { ...entry, lastIndex: 1 } : entry)),
    ),
  );
  expect(result.current.route.section).toBe("DASHBOARD_COST");

  const steps = history.length;
  act(() => result.current.route.updatePath({ workspaceId: "W", sectionId: "cost" }));
  act(() => result.current.route.updatePath({ workspaceId: "W", sectionId: "cost" }));
  expect(location.pathname).toBe("/workspaces/W/dashboard/cost");
  expect(history.length).toBe(steps + 1);
});
