import type { Session, WebContents } from "electron";
import { openWebAddress } from "./webAddress";

/** Keeps every window where it belongs: web addresses open in the system browser. */
export function guardNavigation(contents: WebContents, isPageAddress: (address: string) => boolean): void {
  contents.setWindowOpenHandler(({ url }) => {
    // The page prints and previews in empty windows that it fills itself. By default they inherit the bridge.
    if (url === "" || url === "about:blank") {
      return { action: "allow", overrideBrowserWindowOptions: { webPreferences: { preload: undefined } } };
    }
    void openWebAddress(url);
    return { action: "deny" };
  });

  contents.on("will-navigate", (event) => {
    if (isPageAddress(event.url)) return;
    event.preventDefault();
    void openWebAddress(event.url);
  });
}

/** The page records speech and writes to the clipboard, and videos may fill the screen. Nothing else is granted. */
export function guardPermissions(session: Session, isPageAddress: (address: string) => boolean): void {
  const isGranted = (permission: string, address = "", mediaTypes: string[] = []) =>
    permission === "fullscreen" ||
    (isPageAddress(address) &&
      (permission === "clipboard-sanitized-write" || (permission === "media" && !mediaTypes.includes("video"))));

  session.setPermissionRequestHandler((_contents, permission, answer, details) => {
    answer(isGranted(permission, details.requestingUrl, "mediaTypes" in details ? details.mediaTypes : []));
  });
  session.setPermissionCheckHandler((_contents, permission, origin, { mediaType = "unknown" }) =>
    isGranted(permission, origin, [mediaType]),
  );
}
