/*
 * Checks both directions between a stored chat and its form, and the messages the schema gives for
 * wrong input. The table rows name only the fields that matter to them; these are laid over the
 * shared `values`, and a row may swap the services through `of`. Saved values are matched partly,
 * so other fields are free to differ, while schema problems must match exactly, so an unexpected
 * extra message fails the row.
 */
import { checkValues } from "@kit/forms/checkValues";
import type { CommunicationService } from "@page/data/model/integrations";
import { expect, it } from "vitest";
import { type ChatFormValues, chatFormSchema, storedValues, submittedValues } from "./ChatFormValues";

const service = (id: string, channel: CommunicationService["channel"]) => ({ id, channel, workspaceID: "w" });
/**
 * The order of the services matters: without a valid choice, the first one of the channel is
 * taken, so "sms" without a provider gives "s1". With "email", the sms provider "s2" gives way to
 * "e1".
 */
const links = {
  services: [service("s1", "sms"), service("s2", "sms"), service("e1", "email")],
  takesCustomer: true,
  takesCase: false,
};
const values: ChatFormValues = { name: "Tent", primaryRole: "a", customerId: "c7", caseId: "k1" };

it.each([
  {
    given: { documentId: "noSelection", primaryRole: "noSelection" },
    saved: { documentId: undefined, primaryRole: undefined },
  },
  { given: {}, saved: { customerId: "c7", caseId: null } },
  { given: { channelType: "sms" }, saved: { providerId: "s1" } },
  { given: { channelType: "sms", providerId: "s2" }, saved: { providerId: "s2" } },
  { given: { channelType: "email", providerId: "s2" }, saved: { providerId: "e1" } },
  {
    given: { toPhoneNumber: "+1 555", toEmail: "a@b.c" },
    of: [service("e1", "email")],
    saved: { toPhoneNumber: null, toEmail: "a@b.c" },
  },
])("saves $given as $saved", ({ given, of = links.services, saved }) => {
  // No stored chat is passed, so the channel fields are written in every row, as for a new chat.
  expect(submittedValues({ ...values, ...given }, { ...links, services: of })).toMatchObject(saved);
});

it("leaves the channel of an edited chat alone unless it was changed", () => {
  const settings = (channel: string) => JSON.stringify({ [channel]: { isEnabled: true, providerID: "s2" } });
  const noLinks = { services: [], takesCustomer: false, takesCase: false };
  // For "sms" the participant becomes the phone number; for "linkedin" neither recipient field is
  // filled. Both must compare as unchanged.
  for (const channel of ["sms", "linkedin"]) {
    const stored = storedValues({
      id: "c",
      workspaceID: "w",
      channelSettings: settings(channel),
      externalParticipantId: "+46 31 555",
    });
    // Without services, writing the channel would clear its provider and phone number, so a mere
    // renaming has to leave these fields out.
    expect(submittedValues({ ...stored, name: "Renamed" }, noLinks, stored)).not.toHaveProperty("channelType");
    // One changed channel field is enough for the channel to be written again.
    expect(submittedValues({ ...stored, channelType: "none" }, links, stored)).toHaveProperty("channelType", "none");
  }
});

it("opens with the first enabled channel", () => {
  // The lookup tries email before sms, whatever the order of the keys here.
  const channelSettings = { sms: { isEnabled: true }, email: { isEnabled: true, providerID: "e1" } };
  const chat = { id: "c", workspaceID: "w", externalParticipantId: "a@b.c", channelSettings: channelSettings as never };
  expect(storedValues(chat)).toMatchObject({ channelType: "email", providerId: "e1", toEmail: "a@b.c" });
  expect(storedValues(chat).toPhoneNumber).toBeUndefined();
});

/**
 * The pattern wants a plus and a country code first, so "0412 345 678" fails, while "+1 (555)
 * 123-4567" passes as +1, (555), 123 and 4567.
 */
const phoneProblem = { toPhoneNumber: "Phone number must include country code (e.g., +61)" };

it.each([
  { given: { name: "" }, problems: { name: "Chat name cannot be empty" } },
  { given: { primaryRole: undefined }, problems: { primaryRole: "You must select an agent" } },
  { given: { channelType: "sms", toPhoneNumber: "+61 412 345 678" }, problems: {} },
  { given: { channelType: "whatsapp", toPhoneNumber: "+1 (555) 123-4567" }, problems: {} },
  { given: { channelType: "sms", toPhoneNumber: "0412 345 678" }, problems: phoneProblem },
  { given: { channelType: "email", toPhoneNumber: "0412 345 678", toEmail: "a@b.c" }, problems: {} },
  { given: { channelType: "email", toEmail: "karin" }, problems: { toEmail: "Invalid email address" } },
  { given: { channelType: "sms" }, problems: { toPhoneNumber: "Enter the phone number to send messages to" } },
  { given: { channelType: "email" }, problems: { toEmail: "Enter the email address to send messages to" } },
  { given: { channelType: "email" }, stored: { channelType: "email" }, problems: {} },
  // The fields are hidden, so their values are not checked.
  { given: { channelType: "none", toPhoneNumber: "0412", toEmail: "karin" }, problems: {} },
  { given: { channelType: "sms", toPhoneNumber: "0412" }, of: [service("e1", "email")], problems: {} },
  { given: { visibility: "widget" }, stored: { visibility: "widget" }, problems: {} },
  { given: { visibility: "widget" }, problems: { visibility: expect.stringContaining("Chat visibility") } },
])("finds $problems in $given", async ({ given, of = links.services, stored, problems }) => {
  // A recipient is required only when the channel differs from the stored one, and a stored
  // visibility such as "widget" stays allowed.
  const schema = chatFormSchema({ ...links, services: of }, stored as ChatFormValues | undefined);
  await expect(checkValues(schema, { ...values, ...given })).resolves.toEqual(problems);
});
