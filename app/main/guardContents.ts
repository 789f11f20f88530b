import type { Session, WebContents } from "electron";
import { addressForLog, openWebAddress } from "./webAddress";

/** Keeps every window where it belongs: web addresses open in the system browser, and one window for each press. */
export function guardNavigation(contents: WebContents, isPageAddress: (address: string) => boolean): void {
  const takePress = countPresses(contents);
  const isPagePressed = () =>
    contents.executeJavaScript("navigator.userActivation.isActive").catch(() => false) as Promise<boolean>;

  async function openOutside(address: string) {
    const isAskedFor = takePress() ?? (await isPagePressed());
    if (isAskedFor) await openWebAddress(address);
    else console.log("Ignoring an address that nobody has pressed:", addressForLog(address));
  }

  contents.setWindowOpenHandler(({ url }) => {
    // The page prints and previews in empty windows that it fills itself. By default they inherit the bridge.
    if (url === "" || url === "about:blank") {
      if (takePress() === false) return { action: "deny" };
      return { action: "allow", overrideBrowserWindowOptions: { webPreferences: { preload: undefined } } };
    }
    void openOutside(url);
    return { action: "deny" };
  });

  contents.on("will-navigate", (event) => {
    if (isPageAddress(event.url)) return;
    event.preventDefault();
    void openOutside(event.url);
  });
}

const presses = ["mouseDown", "rawKeyDown", "keyDown", "touchStart"];
/** So long Chromium takes what a script does for the person's wish. */
const pressMs = 5000;

/**
 * Gives a function that tells whether there was a press since its last call. Presses in foreign frames and those of
 * assistive technology show no event, so after a while without windows it gives undefined: there may have been one.
 */
function countPresses(contents: WebContents) {
  let wasPressed = false;
  let lastTakenAt = Number.NEGATIVE_INFINITY;
  contents.on("input-event", (_event, { type }) => {
    wasPressed ||= presses.includes(type);
  });
  return (): boolean | undefined => {
    const isCertain = wasPressed;
    if (!isCertain && performance.now() - lastTakenAt < pressMs) return false;
    wasPressed = false;
    lastTakenAt = performance.now();
    return isCertain || undefined;
  };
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
