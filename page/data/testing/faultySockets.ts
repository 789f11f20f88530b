import { vi } from "vitest";

interface Delivery {
  deliver(): void;
  socket: WebSocket;
  /** The event's number among those of the subscription, counted from 1. */
  count: number;
}

/** Lets a test decide what becomes of each event of a subscription, in this window alone. */
export function disturbEvents(subscription: string, meet: (delivery: Delivery) => void) {
  const Socket = globalThis.WebSocket;
  let count = 0;

  class FaultySocket extends Socket {
    override set onmessage(handler: WebSocket["onmessage"]) {
      super.onmessage = (event) => {
        const deliver = () => handler?.call(this, event);
        if (String(event.data).includes(`"${subscription}":`)) meet({ deliver, socket: this, count: ++count });
        else deliver();
      };
    }
  }
  vi.stubGlobal("WebSocket", FaultySocket);
}
