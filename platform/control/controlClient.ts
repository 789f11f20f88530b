import type { ModelName, RecordOf } from "../records/recordTypes";
import type { Disturbance, ReceivedCall } from "./Control";

/** Disturbs single operations of a running platform and fills it, for tests. `origin` is its plain http one. */
export function controlClient(origin: string) {
  async function ask(method: string, path = "", body?: object) {
    const response = await fetch(`${origin}/control${path}`, { method, body: body && JSON.stringify(body) });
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
    /** The last ten that an operation got since the reset, the newest last. */
    requests: (operation: string): Promise<ReceivedCall[]> =>
      ask("GET", `/requests?${new URLSearchParams({ operation })}`),

    /**
     * Adds numbered records that look like the seeded ones and have the given `fields`, each a minute older than the
     * last. Beside the record types there are "TrainingDocument" for the knowledge hub and the training data, whose
     * workspace is `workspaceid`, and "Member", whose role is `userType`. Gives their ids.
     */
    addRecords: <Kind extends ModelName | "TrainingDocument" | "Member">(
      kind: Kind,
      count: number,
      fields: Kind extends ModelName ? Partial<RecordOf<Kind>> : Record<string, unknown>,
    ): Promise<string[]> => ask("POST", "/records", { kind, count, fields }),

    /**
     * A new workspace that holds and knows the same as "Northwind Support" at the beginning, with the same people, for
     * a test that changes much. `idOf` gives the id that a seeded record has there.
     */
    async copyWorkspace(title = "Northwind Copy") {
      const { id, ids } = (await ask("POST", "/workspaces", { title })) as { id: string; ids: Record<string, string> };
      return { id, idOf: (seededId: string) => ids[seededId] ?? seededId };
    },
  };
}
