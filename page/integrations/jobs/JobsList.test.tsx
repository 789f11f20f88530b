import { platform } from "@page/data/testing/platform";
import { openPage } from "@page/frame/testing/openPage";
import { workspaceIds } from "@platform/seed/ids";
import { fireEvent, screen, waitFor, within } from "@testing-library/react";
import { expect, it } from "vitest";
import { describeSchedule } from "./describeSchedule";

const address = `/workspaces/${workspaceIds.support}/settings/jobs`;
const choose = (label: string, option: string) => {
  const field = screen.getByRole<HTMLSelectElement>("combobox", { name: new RegExp(`^${label}`) });
  const index = [...field.options].findIndex(({ text }) => text.startsWith(option));
  fireEvent.change(field, { target: { value: field.options[index]?.value } });
};

it("schedules a run of an agent, then stores a change of it", async () => {
  await openPage({ as: "engineer", address });
  fireEvent.click(await screen.findByText("Create Job"));
  const name = await screen.findByPlaceholderText("Daily Report Generation");
  fireEvent.change(name, { target: { value: "Claims of the day" } });
  choose("Agent", "Service desk");
  choose("Prompt", "Write a short");
  choose("Frequency", "Weekly");
  choose("Day of Week", "Sunday");
  choose("Hour", "00");
  fireEvent.click(within(screen.getByRole("dialog")).getByText("Create"));
  await screen.findByText("Job saved successfully");
  const row = within((await screen.findByText("Claims of the day")).closest("tr") as HTMLElement);
  row.getByText("Weekly on Sun at 00:00");
  row.getByText("ACTIVE");

  fireEvent.click(row.getByText("View"));
  fireEvent.click(await screen.findByRole("switch", { name: /Active/ }));
  await platform.disturb("updateCronJob", { effect: "fail", times: 1 });
  fireEvent.click(screen.getByText("Save"));
  await screen.findByText("Job could not be saved");
  await waitFor(() => expect(screen.queryByRole("dialog")).toBeNull());
  fireEvent.click(
    within((await screen.findByText("Claims of the day")).closest("tr") as HTMLElement).getByText("View"),
  );
  fireEvent.click(await screen.findByRole("switch", { name: /Active/ }));
  fireEvent.click(screen.getByText("Save"));
  await screen.findByText("PAUSED");
});

it.each([
  [undefined, "Not set"],
  [{ frequency: "CUSTOM", cronExpression: "0 9 * * MON-FRI" }, "0 9 * * MON-FRI"],
  [{ frequency: "CUSTOM" }, "CUSTOM"],
  [JSON.stringify({ frequency: "WEEKLY", dayOfWeek: 9, hour: 8 }), "Weekly on Sun at 08:00"],
  [{ frequency: "MONTHLY", hour: null, minute: 5 }, "Monthly on day 1 at 00:05"],
])("says when %j runs", (schedule, text) => expect(describeSchedule(schedule)).toBe(text));
