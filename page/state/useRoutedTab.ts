import type { TabRoute } from "@kit/layout/AppTab";
import type { TabbedScreen } from "./AppState";
import { useAppHelpers } from "./useAppHelpers";
import { useRouteState } from "./useRouteState";

export interface RoutedTab extends TabRoute {
  /** The last part of the tab's address. */
  routeId: string;
}

/** The tab that the address names, or else the one that was opened last on this screen. */
export function useRoutedTab<Tab extends RoutedTab>(tabs: readonly [Tab, ...Tab[]], screen: TabbedScreen) {
  const { sectionId } = useRouteState().params;
  const { getRawTabSelection, handleTabSelection } = useAppHelpers();
  return {
    selectedTab: tabs.find(({ routeId }) => routeId === sectionId) ?? getRawTabSelection(tabs, screen) ?? tabs[0],
    handleTabChange: (tab: Tab) => handleTabSelection(tab, tabs, screen),
  };
}
