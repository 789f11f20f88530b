import { type Session, systemPreferences, type WebContents } from "electron";
import { addressForLog, openWebAddress } from "./webAddress";

/** Opens web addresses in the system browser, and allows one new window or address for each press. */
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
      const wasPressed = takePress();
      if (wasPressed === false) return { action: "deny" };
      const options = { show: wasPressed === true, webPreferences: { preload: undefined } };
      return { action: "allow", overrideBrowserWindowOptions: options };
    }
    void openOutside(url);
    return { action: "deny" };
  });

  contents.on("did-create-window", (window, { options }) => {
    if (options.show) return;
    // Perhaps assistive technology has pressed. So the page itself may open a window, but not foreign content.
    if (window.webContents.opener?.parent === null) window.show();
    else window.destroy();
  });

  contents.on("will-navigate", (event) => {
    if (isPageAddress(event.url)) return;
    event.preventDefault();
    void openOutside(event.url);
  });
}

const presses = ["mouseDown", "rawKeyDown", "keyDown", "touchStart"];
/** How long after a press Chromium allows scripts to open windows. */
const pressMs = 5000;

/**
 * Returns a function that tells whether there was a press since its last call. Presses by assistive technology cause no
 * event. So when no window was opened for a while, the function returns undefined, which means "perhaps".
 */
function countPresses(contents: WebContents) {
  let wasPressed = false;
  let lastTakenAt = Number.NEGATIVE_INFINITY;
  function notice(_event: unknown, { type }: { type: string }) {
    wasPressed ||= presses.includes(type);
  }
  // The first event doesn't report presses in foreign frames, the others don't report touches.
  contents.on("input-event", notice);
  contents.on("before-mouse-event", notice);
  contents.on("before-input-event", notice);
  return (): boolean | undefined => {
    const isCertain = wasPressed;
    if (!isCertain && performance.now() - lastTakenAt < pressMs) return false;
    wasPressed = false;
    lastTakenAt = performance.now();
    return isCertain || undefined;
  };
}

/** What the page may do besides recording speech. The platform may be in the local network or on this machine. */
const pagePermissions = ["clipboard-sanitized-write", "local-network", "local-network-access", "loopback-network"];

/** Grants the page what it needs, lets videos fill the screen, and refuses everything else. */
export function guardPermissions(session: Session, isPageAddress: (address: string) => boolean): void {
  const isGranted = (permission: string, address = "", mediaTypes: string[] = []) =>
    permission === "fullscreen" ||
    (isPageAddress(address) &&
      (pagePermissions.includes(permission) || (permission === "media" && !mediaTypes.includes("video"))));

  /** Makes macOS ask the user for the microphone. Until the user agrees, macOS records only silence. */
  const hasMicrophone = async () =>
    process.platform !== "darwin" || (await systemPreferences.askForMediaAccess("microphone"));

  session.setPermissionRequestHandler(async (_contents, permission, answer, details) => {
    const mediaTypes = "mediaTypes" in details ? details.mediaTypes : [];
    answer(
      isGranted(permission, details.requestingUrl, mediaTypes) && (permission !== "media" || (await hasMicrophone())),
    );
  });
  session.setPermissionCheckHandler((_contents, permission, origin, { mediaType = "unknown" }) =>
    isGranted(permission, origin, [mediaType]),
  );
}
