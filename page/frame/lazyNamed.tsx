import { type ComponentProps, type ComponentType, lazy, useState } from "react";

/**
 * A component that comes in a chunk of its own, by the name under which its file exports it. Loaded before it is first
 * drawn, it stands at once: React keeps a fallback for 300 ms, however short the wait was.
 */
// biome-ignore lint/suspicious/noExplicitAny: each component has properties of its own
export function lazyNamed<Name extends string, Component extends ComponentType<any>>(
  load: () => Promise<{ [Key in Name]: Component }>,
  name: Name,
) {
  let loaded: Component | undefined;
  async function preload() {
    loaded ??= (await load())[name];
    return { default: loaded };
  }
  const Lazy = lazy(preload);

  // biome-ignore lint/correctness/noComponentHookFactories: called once per module, as `lazy` is
  function Named(props: ComponentProps<Component>) {
    // Chosen once: another component type would begin anew.
    const [Shown] = useState(() => (loaded ?? Lazy) as ComponentType<ComponentProps<Component>>);
    return <Shown {...props} />;
  }
  /** Fetches the chunk ahead of its use. A failure shows when the component is drawn. */
  Named.preload = () => void preload().catch(() => {});
  return Named;
}
