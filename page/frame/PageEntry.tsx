import { placeDrawings } from "@kit/foundation/icons/placeDrawings";
import { setPlatformHosts } from "@kit/text/platformHosts";
import { HostConfig } from "@page/session/EnvironmentConfig";
import { createRoot } from "react-dom/client";
import { AppRoot } from "./AppRoot";

export function PageEntry(element: Element | null) {
  if (!element) throw new Error("The document has no root element");
  setPlatformHosts([HostConfig.WEB_APP_HOST, HostConfig.WEB_APP_DEVELOPMENT_HOST ?? ""]);
  void placeDrawings();
  createRoot(element).render(<AppRoot />);
}
