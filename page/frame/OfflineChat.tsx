import { useObservable } from "@kit/foundation/ObservableValue";
import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { isConnectedToCloud } from "@page/state/appValues";
import { Router } from "@page/state/Routing";
import { useEffect } from "react";
import { ChatScreenContainer } from "./screens";

/** What the page can do without the platform: chat with the agents of this machine. */
export function OfflineChat({ onConnected }: { onConnected(): void }) {
  const isConnected = useObservable(isConnectedToCloud);
  useEffect(() => {
    if (isConnected) onConnected();
  }, [isConnected, onConnected]);

  return (
    <AppBaseScreen isScrollable={false}>
      <Router>
        <ChatScreenContainer />
      </Router>
    </AppBaseScreen>
  );
}
