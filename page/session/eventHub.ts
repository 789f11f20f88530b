/** The events of the sign-in and of the network, the same in a browser and in the desktop shell. */
export interface HubEvents {
  auth:
    | { event: "signIn"; username: string }
    | { event: "signIn_failure"; message: string }
    /** Somebody has asked for the session, and there is none. */
    | { event: "signedOut" }
    /** The page's person is signed out, and may come back. */
    | { event: "away" }
    /** The newest ID token has expired. */
    | { event: "tokenExpired" };
  datastore: { event: "networkStatus"; active: boolean };
}

type Channel = keyof HubEvents;
type Listener<Name extends Channel> = (event: HubEvents[Name]) => void;

const listeners: { [Name in Channel]: Set<Listener<Name>> } = { auth: new Set(), datastore: new Set() };

/** Calls the listener for each event of the channel. Returns a function that removes it. */
export function listen<Name extends Channel>(channel: Name, listener: Listener<Name>) {
  listeners[channel].add(listener);
  return () => void listeners[channel].delete(listener);
}

export function announce<Name extends Channel>(channel: Name, event: HubEvents[Name]) {
  for (const listener of listeners[channel]) listener(event);
}

let isNetworkActive = true;

/** Announces only changes, because open documents take each event for a loss or a return of the network. */
export function tellNetwork(active: boolean) {
  if (active === isNetworkActive) return;
  isNetworkActive = active;
  announce("datastore", { event: "networkStatus", active });
}

for (const change of ["online", "offline"]) addEventListener(change, () => tellNetwork(change === "online"));
