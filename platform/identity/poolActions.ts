import { ServiceError } from "./ServiceError";

/** The fields of a request to the user pool, as they came. */
type Input = Record<string, unknown>;

/** By the name that the request gives in its "x-amz-target". */
export type PoolActions = Record<string, (input: Input) => object | Promise<object>>;

export const invalidParameter = (message: string) => new ServiceError("InvalidParameterException", message);

export function textOf(record: unknown, name: string) {
  const value = (record as Input | undefined)?.[name];
  if (typeof value === "string" && value) return value;
  throw invalidParameter(`Missing required parameter ${name}`);
}
