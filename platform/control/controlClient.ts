import type { Disturbance } from "./Control";

/** Disturbs single operations of a running platform, for tests. `origin` is its plain http one. */
export function controlClient(origin: string) {
  async function ask(method: string, query = "", body?: Disturbance) {
    const response = await fetch(`${origin}/control${query}`, { method, body: body && JSON.stringify(body) });
    const answer = await response.json();
    if (!response.ok) throw new Error(answer.message);
    return answer;
  }

  return {
    disturb: (operation: string, disturbance: Omit<Disturbance, "operation">): Promise<void> =>
      ask("POST", "", { operation, ...disturbance }),
    /** One operation, or all. */
    reset: (operation?: string): Promise<void> => ask("DELETE", operation && `?${new URLSearchParams({ operation })}`),
    /** How often each operation was asked for since the reset. */
    counts: (): Promise<Record<string, number>> => ask("GET"),
  };
}
