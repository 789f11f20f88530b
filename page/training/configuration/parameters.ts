/** A number in the configuration of a training. */
export interface Parameter<Key extends string = string> {
  /** The field of the configuration that holds the number. */
  key: Key;
  label: string;
  minimum: number;
  maximum: number;
  step: number;
  /** Shown while the configuration has no value or zero. */
  fallback: number;
  /** Stored as a fraction and shown in percent. */
  isShare?: boolean;
}

export const parameter = <Key extends string>(
  key: Key,
  label: string,
  [minimum, maximum, step = 1]: [minimum: number, maximum: number, step?: number],
  fallback: number,
): Parameter<Key> => ({ key, label, minimum, maximum, step, fallback });

export const learningRate = <Key extends string>(key: Key, fallback: number) =>
  parameter(key, "Learning rate (%)", [0.000001, 0.01, 0.000001], fallback);

export const leastDataset = <Key extends string>(key: Key, fallback: number) =>
  parameter(key, "Min dataset for training test", [1, 5000], fallback);

export const testSize = <Key extends string>(key: Key, fallback: number): Parameter<Key> => ({
  ...parameter(key, "Test dataset size (%)", [1, 35], fallback),
  isShare: true,
});
