import { type ComponentProps, type ComponentType, lazy, useState } from "react";
import { loadPart } from "./loadPart";

/**
 * A component that is loaded from a file of its own, which exports it as `name`. If it is loaded before it is first
 * drawn, it appears at once. Otherwise React shows the fallback for at least 300 ms. While the file can't be loaded,
 * the fallback stays: an error would remove the screen around it, with everything that was written there.
 */
// biome-ignore lint/suspicious/noExplicitAny: each component has properties of its own
export function lazyNamed<Name extends string, Component extends ComponentType<any>>(
  load: () => Promise<{ [Key in Name]: Component }>,
  name: Name,
) {
  let loaded: Component | undefined;
  let loading: Promise<{ default: Component }> | undefined;
  async function fetchChunk() {
    loaded = (await loadPart(load))[name];
    return { default: loaded };
  }
  const fetchOnce = () => (loading ??= fetchChunk());
  const Lazy = lazy(fetchOnce);

  // biome-ignore lint/correctness/noComponentHookFactories: called once per module, as `lazy` is
  function Named(props: ComponentProps<Component>) {
    // Chosen once, because another component type would lose its state.
    const [Shown] = useState(() => (loaded ?? Lazy) as ComponentType<ComponentProps<Component>>);
    return <Shown {...props} />;
  }
  /** Loads the file before the component is needed. */
  Named.preload = () => void fetchOnce();
  return Named;
}

const awaited = new Set<() => void>();
let isSettled = false;

/**
 * Like `lazyNamed`, for components that must open at once and without a network. They are loaded when the first screen
 * is shown and the page is idle.
 */
export const lazyFloating: typeof lazyNamed = (load, name) => {
  const Named = lazyNamed(load, name);
  if (isSettled) whenIdle(Named.preload);
  else awaited.add(Named.preload);
  return Named;
};

/** To be called when the first screen is shown. Loads what people may open next. */
export function loadFloatingPieces() {
  isSettled = true;
  for (const preload of awaited) whenIdle(preload);
  awaited.clear();
}

const whenIdle = (act: () => void) => void (globalThis.requestIdleCallback ?? setTimeout)(act);
