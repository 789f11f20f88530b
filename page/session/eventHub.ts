/** What the sign-in and the network tell whoever listens, in the browser and inside the desktop shell alike. */
export interface HubEvents {
  auth:
    | { event: "signIn"; username: string }
    | { event: "signIn_failure"; message: string }
    /** Somebody has asked for the session, and there is none. */
    | { event: "signedOut" }
    /** The page's person is signed out, and may come back. */
    | { event: "away" }
    /** The last ID token that was handed out is worth nothing any more. */
    | { event: "tokenExpired" };
  datastore: { event: "networkStatus"; active: boolean };
}

type Channel = keyof HubEvents;
type Listener<Name extends Channel> = (event: HubEvents[Name]) => void;

const listeners: { [Name in Channel]: Set<Listener<Name>> } = { auth: new Set(), datastore: new Set() };

/** Returns what ends it. */
export function listen<Name extends Channel>(channel: Name, listener: Listener<Name>) {
  listeners[channel].add(listener);
  return () => void listeners[channel].delete(listener);
}

export function announce<Name extends Channel>(channel: Name, event: HubEvents[Name]) {
  for (const listener of listeners[channel]) listener(event);
}

let isNetworkActive = true;

/** Announces changes only: open documents take each for a loss or a return. */
export function tellNetwork(active: boolean) {
  if (active === isNetworkActive) return;
  isNetworkActive = active;
  announce("datastore", { event: "networkStatus", active });
}

for (const change of ["online", "offline"]) addEventListener(change, () => tellNetwork(change === "online"));
