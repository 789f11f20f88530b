import { type ComponentType, lazy } from "react";

/** A component that comes in a chunk of its own, by the name under which its file exports it. */
// biome-ignore lint/suspicious/noExplicitAny: each component has properties of its own
export const lazyNamed = <Name extends string, Component extends ComponentType<any>>(
  load: () => Promise<{ [Key in Name]: Component }>,
  name: Name,
) => lazy(async () => ({ default: (await load())[name] }));
