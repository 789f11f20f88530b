import { parseRecord, RequestError, type Routes } from "../http";
import type { Control, Disturbance } from "./Control";
import type { TestData } from "./createTestData";

/** The routes with which tests disturb single operations and ask for data. Only the stand-in has them. */
export const controlRoutes = (control: Control, testData: TestData): Routes => ({
  "GET /control": () => ({ json: control.counts() }),
  "POST /control": async (request) => {
    control.disturb(readDisturbance(await request.json()));
    return { json: { ok: true } };
  },
  "DELETE /control": ({ url }) => {
    control.reset(url.searchParams.get("operation") ?? undefined);
    return { json: { ok: true } };
  },
  "GET /control/requests": ({ url }) => ({ json: control.requests(url.searchParams.get("operation") ?? "") }),
  "POST /control/records": async (request) => {
    const { kind, count, fields } = await request.json();
    if (typeof kind !== "string" || typeof count !== "number") throw new RequestError(400, "kind or count is missing");
    return { json: await testData.addRecords(kind, count, parseRecord(JSON.stringify(fields))) };
  },
  "POST /control/workspaces": async (request) => ({
    json: await testData.copyWorkspace(String((await request.json()).title)),
  }),
});

function readDisturbance(value: Record<string, unknown>): Disturbance {
  const { operation, effect, reply } = value;
  const types = { delayMs: "number", times: "number", fromCall: "number", effect: "string", matching: "string" };
  const mistaken = Object.entries(types).find(([name, type]) => !isAbsentOr(value[name], type));
  const wrong =
    typeof operation !== "string" || !operation
      ? "operation must name what to disturb"
      : mistaken
        ? `${mistaken[0]} must be a ${mistaken[1]}`
        : effect === "reply" && !(reply && typeof reply === "object" && ("json" in reply || "html" in reply))
          ? "reply must be { status, json } or { status, html }"
          : undefined;
  if (wrong) throw new RequestError(400, wrong);
  return value as unknown as Disturbance;
}

const isAbsentOr = (value: unknown, type: string) => value === undefined || typeof value === type;
