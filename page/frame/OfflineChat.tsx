import { AppBaseScreen } from "@kit/display/AppBaseScreen";
import { useObservable } from "@kit/foundation/ObservableValue";
import { useEffect } from "react";
import { ChatScreenContainer } from "./screens";
import { isConnectedToCloud } from "./state/appValues";
import { Router } from "./state/Routing";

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
