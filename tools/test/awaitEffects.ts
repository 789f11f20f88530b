import { configure, getConfig } from "@testing-library/react";

// Keeps the real function, because tests may replace it with a fake clock.
const { setImmediate } = globalThis;
const { asyncWrapper } = getConfig();

// After a slow drawing React runs the effects a moment later, so a look-up may find an element without its listeners.
// This waits for them, as people are never that quick.
configure({
  asyncWrapper: (look) =>
    asyncWrapper(async () => {
      const found = await look();
      await new Promise((resolve) => setImmediate(resolve));
      return found;
    }),
});
