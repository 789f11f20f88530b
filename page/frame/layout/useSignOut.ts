import { useToast } from "@kit/display/toast/ToastProvider";
import { Auth } from "@page/session/Auth";
import { endWaits } from "@page/session/untilKnown";
import { appHistory } from "@page/state/Routing";
import { useCallback, useContext } from "react";
import { AppRootContext } from "../AppRootContext";

/** The one way to sign out. The layout may be gone before it has ended. */
export function useSignOut() {
  const toast = useToast();
  const { setCurrentView } = useContext(AppRootContext);

  return useCallback(async () => {
    const bridge = globalThis.desktopBridge;
    try {
      await (bridge ? bridge.logout() : Auth.signOut());
    } catch (error) {
      console.error("Error signing out:", error);
      toast.show("LogoutFailure", { placement: "top", type: "danger" });
      return;
    }
    endWaits();
    toast.show("LogoutMessage", { placement: "top", type: "success" });
    appHistory.push("/");
    setCurrentView("auth");
    bridge?.clearTokens();
  }, [toast, setCurrentView]);
}
