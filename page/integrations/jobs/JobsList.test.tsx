import { section } from "@page/controls/records/testing/section";
import { platform } from "@page/data/testing/platform";
import { openPage } from "@page/frame/testing/openPage";
import { workspaceIds } from "@platform/seed/ids";
import { fireEvent, screen, waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { describeSchedule } from "./describeSchedule";

const { choose, edit, press } = section;
const address = `/workspaces/${workspaceIds.support}/settings/jobs`;
it("schedules a run of an agent, then stores a change of it", async () => {
  await openPage({ as: "engineer", address });
  fireEvent.click(await screen.findByText("Create Job"));
  const name = await screen.findByPlaceholderText("Daily Report Generation");
  fireEvent.change(name, { target: { value: "Claims of the day" } });
  choose("Agent", "Service desk");
  choose("Prompt", "Write a short, friendly reply to this customer: {}");
  choose("Frequency", "Weekly");
  choose("Day of Week", "Sunday");
  choose("Hour", "00");
  press("Create");
  await screen.findByText("Job saved successfully");
  await screen.findByText("Claims of the day");
  section.rowOf("Claims of the day").getByText("Weekly on Sun at 00:00");
  section.rowOf("Claims of the day").getByText("ACTIVE");

  await edit("Claims of the day");
  fireEvent.click(section.window().getByLabelText("Active"));
  await platform.disturb("updateCronJob", { effect: "fail", times: 1 });
  press("Save");
  await screen.findByText("Job could not be saved");
  expect(section.window().getByLabelText("Active")).toHaveProperty("ariaChecked", "false");
  press("Save");
  await waitFor(() => section.rowOf("Claims of the day").getByText("PAUSED"));
});

it("calls no agent unknown and no prompt missing while their lists can't be read", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  for (const list of ["agentsByWorkspace", "customPromptsByWorkspace"]) {
    await platform.disturb(list, { effect: "refuse" });
  }
  await openPage({ as: "engineer", address });
  await edit("Note for the next shift");
  await screen.findByText("Select a prompt");
  expect(screen.queryByText(/^Unknown |^No prompts/)).toBeNull();
});

it.each([
  [undefined, "Not set"],
  [{ frequency: "CUSTOM", cronExpression: "0 9 * * MON-FRI" }, "0 9 * * MON-FRI"],
  [{ frequency: "CUSTOM" }, "CUSTOM"],
  [JSON.stringify({ frequency: "WEEKLY", dayOfWeek: 9, hour: 8 }), "Weekly on Sun at 08:00"],
  [{ frequency: "MONTHLY", hour: null, minute: 5 }, "Monthly on day 1 at 00:05"],
])("says when %j runs", (schedule, text) => expect(describeSchedule(schedule)).toBe(text));
