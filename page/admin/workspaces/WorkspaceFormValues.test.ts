import type { Workspace } from "@page/data/model/workspaces";
import { expect, it } from "vitest";
import { businessTypesOf, valuesOf } from "./WorkspaceFormValues";

const customGenerationConfig = { domains: ["SUPPLY chain", "default"] };

it.each([
  ["customer_service", "CUSTOMER_SERVICE"],
  ["supply chain", "SUPPLY chain"],
  ["of old", "OF OLD"],
  [null, "DEFAULT"],
])("offers the type %j as %j, once", (domain, type) => {
  const workspace = { id: "W", title: "Atlas", domain, customGenerationConfig } as Workspace;
  expect(valuesOf(workspace).domain).toBe(type);
  expect(businessTypesOf(workspace).filter((offered) => offered.toLowerCase() === type.toLowerCase())).toEqual([type]);
});
