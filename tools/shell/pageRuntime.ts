import type { ContextBridge, IpcRenderer, IpcRendererEvent } from "electron";

/** A message from the page to the program. It has an id if it is a request. */
export interface PageMessage {
  id?: number;
  channel: string;
  values: unknown[];
}

/** A message from the program to the page. It has an id if it answers a request. */
export interface ProgramMessage {
  id?: number;
  channel: string;
  values?: unknown[];
  value?: unknown;
  error?: string;
}

/**
 * Global names in the page through which page and program exchange messages. The first two are removed before the
 * page's own scripts run.
 */
export const pressName = "shellPress";
export const postName = "shellPost";
export const receiveName = "shellReceive";

/** Channels between the page and this stand-in. The program doesn't get these messages. */
export const ownChannels = { resized: "shell:resized", openWindow: "shell:open-window" };

type Listener = Parameters<IpcRenderer["on"]>[1];
type Preload = (require: (name: string) => unknown, module: object, exports: object, process: object) => void;

/** Reports all presses in a document before its own scripts can stop them. Also runs in frames with foreign content. */
export function tellPresses(name: string) {
  const scope = globalThis as unknown as Record<string, (text: string) => void>;
  const tell = scope[name] as (text: string) => void;
  delete scope[name];
  const tellMouse = ({ isTrusted }: Event) => isTrusted && tell("mouseDown");
  const tellKey = ({ isTrusted }: Event) => isTrusted && tell("keyDown");
  function listen() {
    addEventListener("pointerdown", tellMouse, true);
    addEventListener("keydown", tellKey, true);
  }
  listen();
  // `document.open` removes all listeners.
  const open = Document.prototype.open as (...values: string[]) => Document;
  Document.prototype.open = function (this: Document, ...values: string[]) {
    const opened = open.apply(this, values);
    listen();
    return opened;
  } as typeof Document.prototype.open;
}

/**
 * Runs the preload script with its "electron" module before any script of the page. The text of this function is sent to
 * the page, so it can't use anything from outside.
 */
export function runPreload(
  preload: Preload,
  platform: string,
  names: { post: string; receive: string; channels: typeof ownChannels },
) {
  const scope = globalThis as unknown as Record<string, (text: string) => void>;
  const postText = scope[names.post] as (text: string) => void;
  delete scope[names.post];
  const post = (message: PageMessage) => postText(JSON.stringify(message));
  // Frames may hold foreign content, so they get neither the message channel nor the bridge.
  if (window !== window.top) return;
  swallowDragging();
  hideBrowser();

  /** Takes from the page what only browsers have: a context menu, the search and cookies. */
  function hideBrowser() {
    addEventListener("contextmenu", (event) => event.preventDefault());
    addEventListener("keydown", (event) => event.ctrlKey && event.code === "KeyF" && event.preventDefault());
    Object.defineProperty(document, "cookie", { get: () => "", set() {} });
  }

  /** Hides mouse events in drag regions from the page, because there the system uses them to move the window. */
  function swallowDragging() {
    let isDragging = false;
    function swallow(event: Event) {
      const { type, isTrusted, detail, clientX, clientY } = event as MouseEvent;
      const isByKeyboard = type === "click" && detail === 0;
      if (!isTrusted || isByKeyboard) return;
      if (type === "pointerdown") isDragging = isDragRegion(clientX, clientY);
      if (!isDragging) return;
      event.preventDefault();
      event.stopImmediatePropagation();
    }
    for (const type of ["pointerdown", "mousedown", "pointerup", "mouseup", "click", "dblclick", "contextmenu"]) {
      addEventListener(type, swallow, true);
    }
  }

  /** As in Electron, the document's last element with the property decides, and not the one that is drawn on top. */
  function isDragRegion(x: number, y: number) {
    let region = "";
    for (const element of document.querySelectorAll("*")) {
      const style = getComputedStyle(element);
      const ownRegion = style.getPropertyValue("-webkit-app-region");
      if (!ownRegion.endsWith("drag") || style.visibility !== "visible") continue;
      const { left, right, top, bottom } = element.getBoundingClientRect();
      if (x >= left && x < right && y >= top && y < bottom) region = ownRegion;
    }
    return region === "drag";
  }

  const listeners = new Map<string, Listener[]>();
  const requests = new Map<number, { resolve(value: unknown): void; reject(error: Error): void }>();
  let lastId = 0;

  const listenersOf = (channel: string) => listeners.get(channel) ?? [];

  const ipcRenderer: Pick<IpcRenderer, "send" | "invoke" | "on" | "removeListener" | "removeAllListeners"> = {
    send: (channel, ...values) => post({ channel, values: structuredClone(values) }),
    invoke: (channel, ...values) =>
      new Promise((resolve, reject) => {
        const id = ++lastId;
        requests.set(id, { resolve, reject });
        post({ id, channel, values: structuredClone(values) });
      }),
    on(channel, listener) {
      listeners.set(channel, [...listenersOf(channel), listener]);
      return this as IpcRenderer;
    },
    removeListener(channel, listener) {
      const remaining = [...listenersOf(channel)];
      const position = remaining.lastIndexOf(listener as Listener);
      if (position >= 0) remaining.splice(position, 1);
      listeners.set(channel, remaining);
      return this as IpcRenderer;
    },
    removeAllListeners(channel) {
      if (channel === undefined) listeners.clear();
      else listeners.delete(channel);
      return this as IpcRenderer;
    },
  };

  function receive({ id, channel, values = [], value, error }: ProgramMessage) {
    if (channel === names.channels.openWindow) return void openNatively(String(values[0]), "_blank", "popup");
    if (!id) {
      for (const listener of listenersOf(channel)) listener({ sender: ipcRenderer } as IpcRendererEvent, ...values);
      return;
    }
    const request = requests.get(id);
    requests.delete(id);
    if (error === undefined) request?.resolve(value);
    else request?.reject(new Error(`Error invoking remote method '${channel}': ${error}`));
  }
  Object.defineProperty(globalThis, names.receive, { value: receive });

  /** Copies a value for the page, as Electron's context bridge does. Functions and promises are wrapped. */
  function cross(value: unknown): unknown {
    if (typeof value === "function") return (...values: unknown[]) => cross(value(...values.map(cross)));
    if (value instanceof Promise) return value.then(cross, ({ message }) => Promise.reject(new Error(message)));
    if (Array.isArray(value)) return value.map(cross);
    if (value && Object.getPrototypeOf(value) === Object.prototype) {
      return Object.fromEntries(Object.entries(value).map(([name, member]) => [name, cross(member)]));
    }
    return structuredClone(value);
  }
  const contextBridge: Pick<ContextBridge, "exposeInMainWorld"> = {
    exposeInMainWorld: (name, api) =>
      void Object.defineProperty(globalThis, name, { value: Object.freeze(cross(api)), enumerable: true }),
  };

  const module = { exports: {} };
  const require = (name: string) => {
    if (name === "electron") return { ipcRenderer, contextBridge };
    throw new Error(`module not found: ${name}`);
  };
  preload(require, module, module.exports, { platform, versions: {}, env: {}, contextIsolated: true, sandboxed: true });
  addEventListener("resize", () => post({ channel: names.channels.resized, values: [] }));

  // The program decides which addresses open. Only an empty window opens at once, because the page writes into it.
  const openNatively = window.open.bind(window);
  window.open = (url = "", target, features = "popup") => {
    if (!url || url === "about:blank") return openNatively(url, target, features);
    post({ channel: names.channels.openWindow, values: [new URL(url, document.baseURI).href] });
    return null;
  };
  function openLink(event: MouseEvent) {
    const link = event.composedPath().find((element) => element instanceof HTMLAnchorElement);
    const opensWindow = link?.target === "_blank" || event.ctrlKey || event.shiftKey || event.button === 1;
    if (!link?.href || !opensWindow || link.download || event.defaultPrevented) return;
    event.preventDefault();
    window.open(link.href);
  }
  addEventListener("click", openLink);
  addEventListener("auxclick", openLink);
}
