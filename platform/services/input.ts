import { RequestError } from "../http";
import type { Input } from "./access";

/** Clients send "undefined" or "null" for a missing value in a query. */
const absent: unknown[] = [undefined, null, "", "undefined", "null"];

export function optionalText(input: Input, name: string): string | undefined {
  const value = input[name];
  if (absent.includes(value)) return undefined;
  if (typeof value !== "string") throw new RequestError(400, `"${name}" must be a text`);
  return value;
}

export function requiredText(input: Input, name: string): string {
  const value = optionalText(input, name);
  if (value === undefined) throw new RequestError(400, `"${name}" is missing`);
  return value;
}

export function requiredNumber(input: Input, name: string): number {
  const value = Number(absent.includes(input[name]) ? Number.NaN : input[name]);
  if (!Number.isFinite(value)) throw new RequestError(400, `"${name}" must be a number`);
  return value;
}

/** Reads a size or a number of pages. */
export function optionalCount(input: Input, name: string): number | undefined {
  if (absent.includes(input[name])) return undefined;
  const count = requiredNumber(input, name);
  if (Number.isInteger(count) && count > 0) return count;
  throw new RequestError(400, `"${name}" must be a whole number from 1 on`);
}

export function requiredTexts(input: Input, name: string): string[] {
  const value = input[name];
  if (Array.isArray(value) && value.every((entry) => typeof entry === "string")) return value;
  throw new RequestError(400, `"${name}" must be a list of texts`);
}

export function requiredRecords(input: Input, name: string): Input[] {
  const value = input[name];
  if (Array.isArray(value) && value.every((entry) => entry && typeof entry === "object")) return value;
  throw new RequestError(400, `"${name}" must be a list of records`);
}

/** Reads a list that was sent in a query as JSON text. */
export function listInQuery(input: Input, name: string): string[] {
  const text = optionalText(input, name);
  if (text === undefined) return [];
  try {
    const value = JSON.parse(text);
    if (Array.isArray(value)) return value.map(String);
  } catch {
    // The error follows below, as for any other value that is no list.
  }
  throw new RequestError(400, `"${name}" must be the JSON text of a list`);
}
