/*
 * Tests how the provider follows the channel type, first on the function alone and then by
 * creating a channel through the page. The second test is one sequence in which each step builds
 * on the form left by the one before.
 */
import { section } from "@page/controls/records/testing/section";
import { openPage } from "@page/frame/testing/openPage";
import { workspaceIds } from "@platform/seed/ids";
import { fireEvent, screen } from "@testing-library/react";
import { expect, it } from "vitest";
import { providerAfterChange } from "./channelProviders";

const { choose, edit, press, type, window: dialog } = section;

// Each row holds the new type, the provider before and the provider expected after.
it.each([
  ["whatsapp", "twilio", "twilio"],
  ["whatsapp", "sms_magic", "whatsapp"],
  ["email", "twilio", "ses"],
  ["sms", "ses", "twilio"],
])("goes over to %s from %s with %s", (channel, before, after) =>
  expect(providerAfterChange(channel, before)).toBe(after),
);

it("lets each name and each provider stand once, and tells a stored channel's address", async () => {
  await openPage({ as: "engineer", address: `/workspaces/${workspaceIds.support}/settings/channels` });
  await screen.findByText("parcel_sms");
  fireEvent.click(screen.getByText("Create"));
  await screen.findByText("Create channel");
  type("Provider name", "parcel_sms");
  type("Token", "key");
  type("Account ID", "AC1");
  press("Create");
  await screen.findByText("Channel with this name already exists");
  // Only the name changes. Type and provider are still the defaults "sms" and "twilio", so the
  // name check passes and the one for the pair refuses.
  type("Provider name", "order_sms");
  press("Create");
  await screen.findByText("The combination of channel type and provider selected already exists");
  choose("Channel type", "Whatsapp");
  dialog().getByText("Twilio for Whatsapp");
  press("Create");
  await screen.findByText("Channel saved successfully");

  // The saved channel is of type "whatsapp", yet its address contains "twilio", the provider.
  await edit("order_sms");
  dialog().getByText(new RegExp(`^https?://.+/webhooks/twilio/${workspaceIds.support}$`));
});
