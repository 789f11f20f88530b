import { navigate } from "wouter/use-browser-location";

/** The way to other addresses, also for code outside a view. */
export const appHistory = {
  /** One step for the history's Back. */
  push(address: string) {
    // Screens push the address of each section that they show, also when it is there already.
    if (address !== location.pathname + location.search) navigate(address);
  },
  replace: (address: string) => navigate(address, { replace: true }),
  goBack: () => history.back(),
};
