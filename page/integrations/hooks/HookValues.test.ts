/*
 * Checks that opening and saving a hook loses nothing from its stored lists of secrets and files.
 * These are JSON texts that may name entries the form can't show, so fieldsOf has to merge the
 * user's choice with the record as it is held.
 */
import type { Authorisation } from "@page/data/model/integrations";
import { expect, it } from "vitest";
import { fieldsOf, type HookValues, secretOption, storedHook, valuesOf } from "./HookValues";

const authorisations = ["shop", "carrier"].map((id) => ({ id, name: id }) as Authorisation);
const documents = [{ id: "7", external_path: "docs/refunds.py", title: "refunds" }];
const stored = {
  id: "h",
  name: "refunds",
  workspaceID: "W",
  // The first authorisation was copied with a hired agent. The last one was deleted or is hidden from the user.
  customExecutionSecrets: JSON.stringify(["W/shop", "carrier", "W/other"]),
  staticDocs: JSON.stringify(documents),
};

/**
 * What is shown comes from stored, even when held differs. That imitates a record that was changed
 * by someone else while the form was open.
 */
function save(change: (values: HookValues) => Partial<HookValues>, held = stored) {
  const shown = valuesOf(storedHook(stored), authorisations);
  return fieldsOf({ ...shown, ...change(shown) }, { held, shown });
}

// An untouched list must not be rebuilt, or "W/shop" would turn into "shop" as in the next test.
it("stores secrets and files as they were when something else has changed", () =>
  expect(save(() => ({ description: "Sums up refunds" }))).toEqual({ ...stored, description: "Sums up refunds" }));

it("keeps what it could not show beside what was chosen", () => {
  const [shop, carrier] = authorisations.map((authorisation) => secretOption(authorisation));
  const { customExecutionSecrets } = save(({ customExecutionSecrets: secrets = [] }) => {
    expect(secrets.map(({ label }) => label)).toEqual(["shop", "carrier"]);
    return { customExecutionSecrets: [carrier, shop].flatMap((option) => option ?? []) };
  });
  // The chosen secrets come first in their new order, followed by the one that could not be shown.
  expect(customExecutionSecrets).toBe('["carrier","shop","W/other"]');
});

it("keeps a secret that a colleague has added meanwhile, and a value that can't be read", () => {
  const held = { ...stored, customExecutionSecrets: '["carrier","new"]', staticDocs: "[broken" };
  // The form showed shop and carrier, and the user removes carrier. Shop is no longer held and
  // does not come back, so "new" is all that remains.
  const saved = save(
    ({ customExecutionSecrets: secrets = [] }) => ({ customExecutionSecrets: secrets.slice(0, 1) }),
    held,
  );
  expect(saved).toMatchObject({ customExecutionSecrets: '["new"]' });
  expect(valuesOf(storedHook(held), authorisations)).toMatchObject({ staticDocs: [] });
  // The unreadable text appears as an empty list, yet saving without a change must not overwrite
  // it.
  expect(fieldsOf(valuesOf(storedHook(held), []), { held, shown: {} }).staticDocs).toBe("[broken");
});
