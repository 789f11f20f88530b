import { type IpcMainEvent, type IpcMainInvokeEvent, ipcMain } from "electron";
import type { PageMessages, PageRequests } from "../bridge/channels";

type Handler<F extends (...values: never[]) => unknown> = (
  ...values: Parameters<F>
) => ReturnType<F> | Promise<ReturnType<F>>;

export type MessageHandlers = { [C in keyof PageMessages]: Handler<PageMessages[C]> };
export type RequestHandlers = { [C in keyof PageRequests]: Handler<PageRequests[C]> };

interface Answers {
  /** Whether the sender is the page itself. Other documents must not reach the session. */
  isPage(event: IpcMainEvent | IpcMainInvokeEvent): boolean;
  messages: MessageHandlers;
  requests: RequestHandlers;
}

/** Connects every channel of the bridge with its handler. */
export function answerPage({ isPage, messages, requests }: Answers): void {
  for (const [channel, handle] of Object.entries(messages) as [string, (...values: unknown[]) => unknown][]) {
    ipcMain.on(channel, async (event, ...values) => {
      if (!isPage(event)) return console.warn(`Refused "${channel}" from another document.`);
      try {
        await handle(...values);
      } catch (error) {
        console.error(`Error handling "${channel}":`, (error as Error).message);
      }
    });
  }
  for (const [channel, handle] of Object.entries(requests) as [string, (...values: unknown[]) => unknown][]) {
    ipcMain.handle(channel, (event, ...values) => {
      if (!isPage(event)) throw new Error(`Refused "${channel}" from another document.`);
      return handle(...values);
    });
  }
}
