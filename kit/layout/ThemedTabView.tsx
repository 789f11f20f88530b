import { AppTab, type AppTabProps, type TabRoute } from "./AppTab";

/** The tabs of the training, batch and feedback screens. */
export const ThemedTabView = <Route extends TabRoute>(props: AppTabProps<Route>) => (
  <AppTab nonAnimatedTabViewStyle={{ paddingBottom: 10 }} {...props} />
);
