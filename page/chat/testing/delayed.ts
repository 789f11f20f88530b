import { onTestFinished } from "vitest";

/** Delays a request of a service by a second, until the test has ended. */
export function delayed<Name extends string>(
  service: { [Key in Name]: (...request: never[]) => Promise<unknown> },
  name: Name,
) {
  const ask = service[name];
  service[name] = async (...request) => {
    await new Promise((resolve) => setTimeout(resolve, 1000));
    return ask(...request);
  };
  onTestFinished(() => {
    service[name] = ask;
  });
}
