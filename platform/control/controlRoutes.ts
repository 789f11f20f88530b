import { RequestError, type Routes } from "../http";
import type { Control, Disturbance } from "./Control";

/** The address by which tests disturb single operations. Only the stand-in has it. */
export const controlRoutes = (control: Control): Routes => ({
  "GET /control": () => ({ json: control.counts() }),
  "POST /control": async (request) => {
    control.disturb(readDisturbance(await request.json()));
    return { json: { ok: true } };
  },
  "DELETE /control": ({ url }) => {
    control.reset(url.searchParams.get("operation") ?? undefined);
    return { json: { ok: true } };
  },
});

function readDisturbance(value: Record<string, unknown>): Disturbance {
  const { operation, delayMs, effect, times, reply } = value;
  const wrong =
    typeof operation !== "string" || !operation
      ? "operation must name what to disturb"
      : !isAbsentOr(delayMs, "number")
        ? "delayMs must be a number"
        : !isAbsentOr(times, "number")
          ? "times must be a number"
          : !isAbsentOr(effect, "string")
            ? "effect must be a word"
            : effect === "reply" && !(reply && typeof reply === "object" && ("json" in reply || "html" in reply))
              ? "reply must be { status, json } or { status, html }"
              : undefined;
  if (wrong) throw new RequestError(400, wrong);
  return value as unknown as Disturbance;
}

const isAbsentOr = (value: unknown, type: string) => value === undefined || typeof value === type;
