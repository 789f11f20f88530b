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
   * connection, "reply" sends `reply`, "conflict" refuses a GraphQL write. Any other word means something to the
   * operation itself.
   */
  effect?: "fail" | "refuse" | "expire" | "drop" | "reply" | "conflict" | (string & {});
  reply?: { status?: number; json?: unknown; html?: string };
  /** For words of an operation's own, such as a lifetime in seconds. */
  value?: unknown;
  /** How many calls it meets; all until the reset when absent. */
  times?: number;
}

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

  disturb(disturbance: Disturbance) {
    this.disturbances.push({ ...disturbance });
  }

  /** Ends the disturbances and forgets the calls, of one operation or of all. */
  reset(operation?: string) {
    this.disturbances = operation ? this.disturbances.filter((entry) => entry.operation !== operation) : [];
    if (operation) this.callCounts.delete(operation);
    else this.callCounts.clear();
  }

  /** How often each operation was asked for since the reset. */
  counts(): Record<string, number> {
    return Object.fromEntries(this.callCounts);
  }

  /**
   * Counts a call and disturbs it as told: waits, then throws what "fail", "refuse", "expire", "drop" and "reply" put
   * in place of the answer, or gives a disturbance with an own word to the caller to carry out. Routes and GraphQL
   * fields pass here before they are called; only steps with names of their own have to ask.
   */
  async meet(operation: string): Promise<Disturbance | undefined> {
    this.callCounts.set(operation, (this.callCounts.get(operation) ?? 0) + 1);
    const disturbance = this.disturbances.find((entry) => entry.operation === operation);
    if (!disturbance) return undefined;
    if (disturbance.times !== undefined && --disturbance.times <= 0) {
      this.disturbances = this.disturbances.filter((entry) => entry !== disturbance);
    }
    if (disturbance.delayMs) await new Promise((resolve) => setTimeout(resolve, disturbance.delayMs));
    const status = statuses[disturbance.effect ?? ""];
    if (status) throw new RequestError(status, `${operation} was told to ${disturbance.effect}`);
    if (disturbance.effect === "drop") throw new ToldAnswer();
    if (disturbance.effect === "reply") throw new ToldAnswer(disturbance.reply);
    return disturbance;
  }
}
