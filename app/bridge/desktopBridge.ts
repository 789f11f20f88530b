import type { IpcRenderer } from "electron";
import type { DesktopMessages, PageMessages, PageRequests } from "./channels";

type Ipc = Pick<IpcRenderer, "send" | "invoke" | "on" | "removeListener" | "removeAllListeners">;

/** The page's only way to the desktop process. */
export function createDesktopBridge(ipc: Ipc) {
  const tell = <C extends keyof PageMessages>(channel: C, ...values: Parameters<PageMessages[C]>): void =>
    ipc.send(channel, ...values);

  const ask = <C extends keyof PageRequests>(
    channel: C,
    ...values: Parameters<PageRequests[C]>
  ): Promise<ReturnType<PageRequests[C]>> =>
    ipc.invoke(channel, ...values).catch(({ message }: Error) => {
      // Removes Electron's own words from the handler's message, because people read it.
      throw new Error(message.replace(/^Error invoking remote method '[^']*': (\w*Error: )?/, ""));
    });

  /** Adds a listener and returns the function that removes it. */
  function listen<C extends keyof DesktopMessages>(channel: C, callback: DesktopMessages[C]): () => void {
    const listener = (_event: unknown, ...values: unknown[]) => (callback as (...values: unknown[]) => void)(...values);
    ipc.on(channel, listener);
    return () => void ipc.removeListener(channel, listener);
  }

  const listenerOf =
    <C extends keyof DesktopMessages>(channel: C) =>
    (callback: DesktopMessages[C]): void =>
      void listen(channel, callback);

  return {
    storeTokens: (webSession: unknown) => tell("store-tokens", webSession),
    clearTokens: () => tell("clear-tokens"),
    getPath: () => tell("get-app-path"),
    handleTokens: listenerOf("tokens"),
    login: () => ask("login"),
    logout: () => ask("logout"),
    hasSession: () => ask("has-session"),
    isClockWrong: () => ask("is-clock-wrong"),
    getIdToken: () => ask("get-id-token"),
    getAccessToken: () => ask("get-access-token"),
    onLoginSuccess: listenerOf("login-success"),
    onLoginFailure: listenerOf("login-failure"),
    onLoggedOut: listenerOf("logged-out"),
    onForceLogout: listenerOf("force-logout"),
    onNavigate: (callback: DesktopMessages["navigate"]) => listen("navigate", callback),
    /** Removes the listeners of every component, not only the caller's. */
    removeAllListeners: (channel: keyof DesktopMessages) => void ipc.removeAllListeners(channel),
    getUserClaims: () => ask("get-user-claims"),
    openUrlOnWeb: (address: string) => tell("open-url-on-web", address),
    downloadFile: (address: string) => tell("download-file", address),
    downloadFileDl: (url: string, filename: string) => tell("download-file-dl", { url, filename }),
    showNotification: (title: string, body: string) => tell("show-notification", { title, body }),
    onDownloadComplete: listenerOf("download-complete"),
    onDownloadError: listenerOf("download-error"),
    on: <C extends keyof DesktopMessages>(channel: C, callback: DesktopMessages[C]): void =>
      void listen(channel, callback),
    getPlatform: () => ask("get-platform"),
    isWindows: async () => (await ask("get-platform")) === "win32",
    isMacOS: async () => (await ask("get-platform")) === "darwin",
    isLinux: async () => (await ask("get-platform")) === "linux",
    windowMinimize: () => ask("window-minimize"),
    windowMaximize: () => ask("window-maximize"),
    windowClose: () => ask("window-close"),
    windowIsMaximized: () => ask("window-is-maximized"),
    setupMfaTotp: () => ask("setup-mfa-totp"),
    verifyMfaTotp: (code: string) => ask("verify-mfa-totp", code),
    verifyMfaSignin: (code: string) => ask("verify-mfa-signin", code),
    checkMfaStatus: () => ask("check-mfa-status"),
    disableMfa: () => ask("disable-mfa"),
  };
}

export type DesktopBridge = ReturnType<typeof createDesktopBridge>;

declare global {
  /** Present when the page runs inside the desktop shell. */
  var desktopBridge: DesktopBridge | undefined;
}
