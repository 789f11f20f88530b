import { RequestError } from "../http";
import type { Input } from "./access";

/** Clients write a query key without a value as "undefined" or "null". */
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

/** For sizes and numbers of pages. */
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

/** A list that travels in a query as its JSON text. */
export function listInQuery(input: Input, name: string): string[] {
  const text = optionalText(input, name);
  if (text === undefined) return [];
  try {
    const value = JSON.parse(text);
    if (Array.isArray(value)) return value.map(String);
  } catch {
    // Said below, like any other value that is no list.
  }
  throw new RequestError(400, `"${name}" must be the JSON text of a list`);
}
