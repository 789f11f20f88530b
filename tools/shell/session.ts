import { EventEmitter } from "node:events";
import type { Session, WebContents } from "electron";
import type { Protocol } from "../../node_modules/playwright-core/types/protocol";
import { toProgramAddress } from "./protocol";
import { browser } from "./runtime";

type RequestHandler = NonNullable<Parameters<Session["setPermissionRequestHandler"]>[0]>;
type CheckHandler = NonNullable<Parameters<Session["setPermissionCheckHandler"]>[0]>;
type Permission = Parameters<RequestHandler>[1] & Parameters<CheckHandler>[1];

/** The permissions for which a page may ask: Chromium's name, then Electron's. */
const permissions: [name: string, permission: Permission, mediaType?: "audio" | "video"][] = [
  ["microphone", "media", "audio"],
  ["camera", "media", "video"],
  ["geolocation", "geolocation"],
  ["notifications", "notifications"],
  ["clipboard-read", "clipboard-read"],
  ["clipboard-write", "clipboard-sanitized-write"],
];

type Implemented = Pick<Session, "setPermissionCheckHandler" | "setPermissionRequestHandler">;

class BrowserSession extends EventEmitter implements Implemented {
  private decide: RequestHandler = (_contents, _permission, allow) => allow(true);
  private check: CheckHandler = () => true;

  setPermissionRequestHandler(handler: RequestHandler | null) {
    this.decide = handler ?? ((_contents, _permission, allow) => allow(true));
  }

  setPermissionCheckHandler(handler: CheckHandler | null) {
    this.check = handler ?? (() => true);
  }

  /**
   * Asks the program's handlers about all permissions before a page is loaded, because Chromium would otherwise ask the
   * person. If one handler refuses, the permission is denied.
   */
  async settlePermissions(contents: WebContents, origin: string): Promise<void> {
    const settle = async ([name, permission, mediaType]: (typeof permissions)[number]) => {
      const requestingUrl = toProgramAddress(`${origin}/`);
      const details = { isMainFrame: true, requestingUrl, mediaType, mediaTypes: mediaType && [mediaType] };
      const isGranted = await new Promise<boolean>((allow) =>
        this.decide(contents, permission, allow, details as Parameters<RequestHandler>[3]),
      );
      const isAllowed = isGranted && this.check(contents, permission, requestingUrl, details);
      const setting: Protocol.Browser.PermissionSetting = isAllowed ? "granted" : "denied";
      await browser().connection.browser.send("Browser.setPermission", { permission: { name }, setting, origin });
    };
    await Promise.all(permissions.map(settle));
  }
}

export const defaultSession = new BrowserSession();
export const session = { defaultSession, fromPartition: () => defaultSession };
