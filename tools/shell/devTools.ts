import { EventEmitter } from "node:events";
import type { Readable, Writable } from "node:stream";
import type { Protocol } from "../../node_modules/playwright-core/types/protocol";

type Commands = Protocol.CommandParameters;
type Results = Protocol.CommandReturnValues;

interface Message {
  id?: number;
  sessionId?: string;
  method?: string;
  params?: unknown;
  result?: unknown;
  error?: { message: string };
}

/** The session with the browser itself or with one of its pages. Emits the protocol's events by their names. */
export class DevToolsSession extends EventEmitter<Protocol.EventMap> {
  constructor(
    private readonly connection: DevToolsConnection,
    readonly sessionId?: string,
  ) {
    super();
    this.setMaxListeners(0);
  }

  send<M extends keyof Commands>(method: M, params?: Commands[M]): Promise<Results[M]> {
    return this.connection.send(method, params, this.sessionId) as Promise<Results[M]>;
  }
}

/** The DevTools protocol over a pair of pipes: JSON texts, each followed by a zero byte. */
export class DevToolsConnection {
  readonly browser = new DevToolsSession(this);
  private readonly sessions = new Map<string, DevToolsSession>();
  private readonly answers = new Map<number, (answer: Message) => void>();
  private lastId = 0;

  constructor(
    private readonly output: Writable,
    input: Readable,
  ) {
    let rest = "";
    input.setEncoding("utf8").on("data", (chunk: string) => {
      const texts = (rest + chunk).split("\0");
      rest = texts.pop() ?? "";
      for (const text of texts) this.receive(JSON.parse(text));
    });
    // The browser may close its end first. `Browser.exited` tells when it has ended.
    output.on("error", () => {});
  }

  async attach(targetId: string): Promise<DevToolsSession> {
    const { sessionId } = await this.browser.send("Target.attachToTarget", { targetId, flatten: true });
    return this.follow(sessionId);
  }

  /** Follows a session that exists already, for example one that the browser has started by itself. */
  follow(sessionId: string): DevToolsSession {
    const session = new DevToolsSession(this, sessionId);
    this.sessions.set(sessionId, session);
    return session;
  }

  send(method: string, params: unknown, sessionId?: string): Promise<unknown> {
    const id = ++this.lastId;
    return new Promise((resolve, reject) => {
      this.answers.set(id, ({ result, error }) =>
        error ? reject(new Error(`${method}: ${error.message}`)) : resolve(result),
      );
      this.output.write(`${JSON.stringify({ id, method, params, sessionId })}\0`);
    });
  }

  private receive(message: Message) {
    if (message.id) {
      this.answers.get(message.id)?.(message);
      this.answers.delete(message.id);
      return;
    }
    const session = message.sessionId ? this.sessions.get(message.sessionId) : this.browser;
    session?.emit(message.method as "Page.loadEventFired", message.params as Protocol.Page.loadEventFiredPayload);
  }
}
