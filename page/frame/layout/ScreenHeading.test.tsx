import { workspaceIds } from "@platform/seed/ids";
import { screen } from "@testing-library/react";
import { expect, it } from "vitest";
import { openPage } from "../testing/openPage";

it.each([
  { address: "chats", headings: ["Agents"] },
  { address: "documents/gn", headings: ["Training data", "Direct preference optimisation"] },
  { address: "dashboard/usage", headings: ["Dashboard", "Usage"] },
  { address: "settings/topic_new", headings: ["Settings", "Topics"] },
  { address: "settings/intent", headings: ["Settings", "Intents"] },
])("names the screen and its section at $address", async ({ address, headings }) => {
  await openPage({ as: "owner", address: `/workspaces/${workspaceIds.support}/${address}` });
  const found = [1, 2].flatMap((level) => screen.queryAllByRole("heading", { level }));
  expect(found.map(({ textContent }) => textContent)).toEqual(headings);
});
