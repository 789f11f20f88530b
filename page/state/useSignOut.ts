import { useToast } from "@kit/windows/toast/ToastProvider";
import type { RootView } from "@page/auth/useAuth";
import { Auth } from "@page/session/Auth";
import { endWaits } from "@page/session/untilKnown";
import { useCallback } from "react";
import { appHistory } from "./Routing";

/** Signs the user out and shows how that ended, even when the screen is gone by then. */
export function useSignOut(setCurrentView: (view: RootView) => void) {
  const toast = useToast();

  return useCallback(async (): Promise<boolean> => {
    const bridge = globalThis.desktopBridge;
    try {
      await (bridge ? bridge.logout() : Auth.signOut());
    } catch (error) {
      console.error("Auth - logout failed", error);
      toast.show("LogoutFailure", { placement: "top", type: "danger" });
      return false;
    }
    endWaits();
    toast.hideAll();
    toast.show("LogoutMessage", { placement: "top", type: "success" });
    appHistory.push("/");
    setCurrentView("auth");
    bridge?.clearTokens();
    return true;
  }, [toast, setCurrentView]);
}
