import { expect, it } from "vitest";
import { channelFields } from "./channelSettings";

const off = { isEnabled: false, providerID: null };

it.each([
  { values: {}, fields: {} },
  { values: { channelType: "email" }, fields: { channelSettings: null } },
  { values: { channelType: "none", toPhoneNumber: "+61 4" }, fields: { channelSettings: null } },
  {
    values: { channelType: "whatsapp", toPhoneNumber: "+61 4", providerId: "w" },
    fields: {
      channelSettings: {
        sms: { ...off, recipient: "+61 4" },
        whatsapp: { isEnabled: true, recipient: "+61 4", providerID: "w" },
        email: off,
      },
      externalParticipantId: "+61 4",
    },
  },
])("$values", ({ values, fields }) => {
  const { channelSettings, ...rest } = channelFields({ name: "", ...values });
  expect({ ...rest, ...(channelSettings && { channelSettings: JSON.parse(channelSettings) }) }).toEqual(fields);
});
