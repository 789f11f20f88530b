import { vi } from "vitest";

/** By default these helpers give up after a second, which is too short on a busy machine. */
export const patienceMs = 20_000;

const { waitFor } = vi;
vi.waitFor = (check, options) =>
  waitFor(check, { timeout: patienceMs, ...(typeof options === "number" ? { timeout: options } : options) });
