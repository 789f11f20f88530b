import { type PlatformReply, RequestError } from "../http";

/** How a test disturbs one operation. */
export interface Disturbance {
  /**
   * A GraphQL root field ("updateChat"), the path of a route ("/ai/chatter"), or a step that a part of the platform
   * names itself ("oidc.refresh").
   */
  operation: string;
  /** Waits first, whatever follows. Without an effect the operation is only slow. */
  delayMs?: number;
  /**
   * What happens in place of the answer: "fail" is a 500, "refuse" a 403, "expire" a 401, "drop" closes the
   * connection, "reply" sends `reply`, "conflict" refuses a GraphQL write, "lose" does its work and closes the
   * connection in place of the answer. Any other word means something to the operation itself.
   */
  effect?: "fail" | "refuse" | "expire" | "drop" | "reply" | "conflict" | "lose" | (string & {});
  reply?: { status?: number; json?: unknown; html?: string };
  /** For words of an operation's own, such as a lifetime in seconds. */
  value?: unknown;
  /** Meets only calls whose query, body or variables contain this text: a record's id, a file's name. */
  matching?: string;
  /** The first call that it meets, counted from now on: 2 lets one through. */
  fromCall?: number;
  /** How many calls it meets; all until the reset when absent. */
  times?: number;
}

/** What somebody has sent to an operation. */
export interface ReceivedCall {
  query?: Record<string, string>;
  /** The JSON body of a request, the variables of a GraphQL operation. */
  body?: unknown;
  hasAuthorization: boolean;
}

const keptCalls = 10;

/** Thrown in place of an answer: what a test wants sent. Without a reply the connection is closed. */
export class ToldAnswer extends Error {
  constructor(readonly reply?: PlatformReply) {
    super("A test has told the platform what to answer");
  }
}

const statuses: Record<string, number> = { fail: 500, refuse: 403, expire: 401 };

export class Control {
  private disturbances: Disturbance[] = [];
  private readonly callCounts = new Map<string, number>();
  private readonly calls = new Map<string, ReceivedCall[]>();

  disturb(disturbance: Disturbance) {
    this.disturbances.push({ ...disturbance });
  }

  /** Ends the disturbances and forgets the calls, of one operation or of all. */
  reset(operation?: string) {
    this.disturbances = operation ? this.disturbances.filter((entry) => entry.operation !== operation) : [];
    for (const memory of [this.callCounts, this.calls]) {
      if (operation) memory.delete(operation);
      else memory.clear();
    }
  }

  /** How often each operation was asked for since the reset. */
  counts(): Record<string, number> {
    return Object.fromEntries(this.callCounts);
  }

  /** Keeps the last few for `requests`. */
  remember(operation: string, call: ReceivedCall) {
    this.calls.set(operation, [...(this.calls.get(operation) ?? []), call].slice(-keptCalls));
  }

  /** What was last sent to an operation since the reset, the newest last. */
  requests = (operation: string) => this.calls.get(operation) ?? [];

  /**
   * Counts a call and disturbs it as told: waits, then throws what "fail", "refuse", "expire", "drop" and "reply" put
   * in place of the answer, or gives a disturbance with an own word to the caller to carry out. Routes and GraphQL
   * fields pass here before they are called; only steps with names of their own have to ask. `contentOf` gives what
   * `matching` is looked for in.
   */
  async meet(
    operation: string,
    contentOf: () => string | Promise<string> = () => "",
  ): Promise<Disturbance | undefined> {
    this.callCounts.set(operation, (this.callCounts.get(operation) ?? 0) + 1);
    const isSelective = this.disturbances.some((entry) => entry.operation === operation && entry.matching);
    const disturbance = this.take(operation, isSelective ? await contentOf() : "");
    if (!disturbance) return undefined;
    if (disturbance.delayMs) await new Promise((resolve) => setTimeout(resolve, disturbance.delayMs));
    const status = statuses[disturbance.effect ?? ""];
    if (status) throw new RequestError(status, `${operation} was told to ${disturbance.effect}`);
    if (disturbance.effect === "drop") throw new ToldAnswer();
    if (disturbance.effect === "reply") throw new ToldAnswer(disturbance.reply);
    return disturbance;
  }

  /** The disturbance for this call, which then has one call less to meet. */
  private take(operation: string, content: string) {
    let taken: Disturbance | undefined;
    for (const entry of this.disturbances) {
      const { matching = "", fromCall = 1 } = entry;
      if (entry.operation !== operation || !content.includes(matching)) continue;
      if (fromCall > 1) entry.fromCall = fromCall - 1;
      else taken ??= entry;
    }
    if (taken?.times !== undefined && --taken.times <= 0) {
      this.disturbances = this.disturbances.filter((entry) => entry !== taken);
    }
    return taken;
  }
}
