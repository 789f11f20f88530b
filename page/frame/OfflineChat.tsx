import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { Router } from "@page/state/Routing";
import { DragStrip } from "./layout/DragStrip";
import { ChatScreenContainer } from "./screens";
import { TroubleNotice } from "./TroubleNotice";

/** What the page can do without the platform: chat with the agents of this machine. */
export const OfflineChat = () => (
  <AppBaseScreen isScrollable={false}>
    <DragStrip />
    <TroubleNotice />
    <Router>
      <ChatScreenContainer />
    </Router>
  </AppBaseScreen>
);
