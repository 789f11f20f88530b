import type { TabbedScreen, TabSelection } from "./AppState";
import { appHistory } from "./Routing";
import type { AppStateManager } from "./useAppStateManager";

interface ScreenTab {
  key: string;
  routeId?: string;
}

/** Members of `useAppHelpers` that remember the last tab or section of each screen. */
export function tabMemory({ state, dispatch }: AppStateManager) {
  const lastIndexOf = (screen: TabbedScreen) => state.appTabSelection.find(({ key }) => key === screen)?.lastIndex;

  const remember = (screen: TabbedScreen, lastIndex: TabSelection["lastIndex"]) =>
    dispatch(
      "SET_TAB_SELECTION",
      state.appTabSelection.map((entry) => (entry.key === screen ? { ...entry, lastIndex } : entry)),
    );

  const getRawTabSelection = <Tab extends ScreenTab>(tabs: readonly Tab[], screen: TabbedScreen): Tab | undefined =>
    tabs[lastIndexOf(screen) as number];

  return {
    /** Remembers the chosen tab and opens its address. */
    handleTabSelection(tab: ScreenTab, tabs: readonly ScreenTab[], screen: TabbedScreen) {
      remember(
        screen,
        tabs.findIndex(({ key }) => key === tab.key),
      );
      const workspace = state.workspaces?.find(({ id }) => id === state.activeWorkspaceID);
      if (workspace) appHistory.push(`/workspaces/${workspace.id}/${screen}/${tab.routeId}`);
    },
    handleSectionSelection: (sectionId: string, screen: TabbedScreen) => remember(screen, sectionId),
    getLastTabSelectedByScreen: <Fallback extends number | string = 0>(
      screen: TabbedScreen,
      fallback = 0 as Fallback,
    ): number | string => lastIndexOf(screen) || fallback,
    getRawTabSelection,
    getLogicalTabSelection: (tabs: readonly ScreenTab[], screen: TabbedScreen) => getRawTabSelection(tabs, screen)?.key,
  };
}
