import { ServiceError } from "./ServiceError";

/** The unchecked fields of a request to the user pool. */
type Input = Record<string, unknown>;

/** The actions by the name in the request's "x-amz-target". */
export type PoolActions = Record<string, (input: Input) => object | Promise<object>>;

export const invalidParameter = (message: string) => new ServiceError("InvalidParameterException", message);

export function textOf(record: unknown, name: string) {
  const value = (record as Input | undefined)?.[name];
  if (typeof value === "string" && value) return value;
  throw invalidParameter(`Missing required parameter ${name}`);
}
