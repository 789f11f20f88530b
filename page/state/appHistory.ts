import { leavePageByPress } from "@kit/foundation/unsavedChanges";
import { navigate } from "wouter/use-browser-location";

const withoutEnd = (address: string) => address.replace(/\/$/, "");

/** Opens other addresses, also from code outside a view. */
export const appHistory = {
  /**
   * Opens an address as a new step of the browser's history, which keeps `state`. When a changed form is open and the
   * user has pressed something, it asks first.
   */
  push(address: string, state?: unknown) {
    // Screens push the address of each section that they show, even when it is the current one.
    const isHere = withoutEnd(address) === withoutEnd(location.pathname + location.search);
    if (!isHere) leavePageByPress(() => navigate(address, { state }));
  },
  replace: (address: string) => navigate(address, { replace: true }),
  goBack: () => history.back(),
};
