import { configure, getConfig } from "@testing-library/react";

// Before a test can put its own clock in place.
const { setImmediate } = globalThis;
const { asyncWrapper } = getConfig();

// What a look-up has waited for may be drawn and not yet listen: when drawing took long, React leaves the effects to the
// next turn. A person is never that quick.
configure({
  asyncWrapper: (look) =>
    asyncWrapper(async () => {
      const found = await look();
      await new Promise((resolve) => setImmediate(resolve));
      return found;
    }),
});
