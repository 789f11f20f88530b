import { leavePageByPress } from "@kit/foundation/unsavedChanges";
import { navigate } from "wouter/use-browser-location";

const withoutEnd = (address: string) => address.replace(/\/$/, "");

/** The way to other addresses, also for code outside a view. */
export const appHistory = {
  /** One step for the history's Back, which keeps `state`. Pressed over a changed form, it asks first. */
  push(address: string, state?: unknown) {
    // Screens push the address of each section that they show, also when it is there already.
    const isHere = withoutEnd(address) === withoutEnd(location.pathname + location.search);
    if (!isHere) leavePageByPress(() => navigate(address, { state }));
  },
  replace: (address: string) => navigate(address, { replace: true }),
  goBack: () => history.back(),
};
