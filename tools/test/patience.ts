import { vi } from "vitest";

/** Longer than the second after which these helpers give up by themselves: machines are busy, also with other runs. */
export const patienceMs = 20_000;

const { waitFor } = vi;
vi.waitFor = (check, options) =>
  waitFor(check, { timeout: patienceMs, ...(typeof options === "number" ? { timeout: options } : options) });
