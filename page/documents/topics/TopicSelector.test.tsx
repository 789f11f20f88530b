import { DiscardQuestion } from "@kit/forms/DiscardQuestion";
import { platform } from "@page/data/testing/platform";
import { openPage } from "@page/frame/testing/openPage";
import { workspaceIds } from "@platform/seed/ids";
import { act, fireEvent, render, screen, within } from "@testing-library/react";
import { useState } from "react";
import { expect, it, vi } from "vitest";
import { TopicSelector, type TopicSelectorProps } from "./TopicSelector";
// Loaded before the first control, so that no test waits for them.
import "@kit/fields/choice/MultipleSelect";

interface Topic {
  id: string;
  name?: string;
}
const topics: Topic[] = ["Contracts", "Suppliers", "Claims"].map((name) => ({ id: name.toLowerCase(), name }));
const [contracts, suppliers, claims] = topics;
const unknown: Topic = { id: "of-another-workspace" };

function Selector({
  onChange,
  ...props
}: Partial<TopicSelectorProps<Topic>> & { onChange: (topics: Topic[]) => void }) {
  const [isEditable, setIsEditable] = useState(props.isTopicUpdateModeEnabled ?? false);
  return (
    <TopicSelector
      topics={[...topics, { id: "claims", name: "Claims again" }]}
      // Callers also pass a new list at each drawing.
      selectedTopics={[contracts, unknown]}
      onSelectedTopicsChange={onChange}
      {...props}
      isTopicUpdateModeEnabled={isEditable}
      setIsTopicUpdateModeEnabled={setIsEditable}
    />
  );
}

async function choose(name: string) {
  const field = await screen.findByRole("combobox", { name: "Topics" });
  act(() => field.focus());
  fireEvent.keyDown(field, { key: "ArrowDown" });
  fireEvent.click(screen.getByRole("option", { name }));
}
const idsOf = (list: Topic[]) => list.map(({ id }) => id);

it("hands the changes over together, keeps a topic that it can't show, and loses nothing without a question", async () => {
  const onChange = vi.fn();
  const isReloadAsked = () => !window.dispatchEvent(new Event("beforeunload", { cancelable: true }));
  render(
    <>
      <Selector onChange={onChange} />
      <DiscardQuestion />
    </>,
  );
  expect(screen.queryByRole("button", { name: "Remove Contracts" })).toBeNull();
  fireEvent.click(screen.getByRole("button", { name: "Edit topics" }));
  expect(isReloadAsked()).toBe(false);
  await choose("Claims");
  await choose("Suppliers");
  expect(isReloadAsked()).toBe(true);
  expect(screen.queryByText("Claims again")).toBeNull();
  expect(onChange).not.toHaveBeenCalled();
  // The button is behind the open list.
  fireEvent.click(screen.getByRole("button", { name: "Confirm topics", hidden: true }));
  expect(idsOf(onChange.mock.calls[0][0])).toEqual([contracts.id, claims.id, suppliers.id, unknown.id]);
});

it("hands each change over at once where there is no mode to confirm", async () => {
  const onChange = vi.fn();
  render(<Selector onChange={onChange} isTopicUpdateModeEnabled showEditIcon={false} />);
  await choose("Claims");
  expect(idsOf(onChange.mock.calls[0][0])).toEqual([contracts.id, claims.id, unknown.id]);
  expect(screen.queryByRole("button", { name: "Confirm topics" })).toBeNull();
});

it("keeps the words of a topic that could not be created", async () => {
  await openPage({ as: "curator", address: `/workspaces/${workspaceIds.support}/mrc_contents` });
  fireEvent.click(await screen.findByRole("button", { name: "New Collab Doc." }));
  fireEvent.click(await screen.findByRole("button", { name: "Add New Topic" }));
  const form = within(await screen.findByRole("dialog", { name: "Add New Topic" }));
  fireEvent.change(await form.findByPlaceholderText("Name"), { target: { value: "Warranty" } });
  fireEvent.click(form.getAllByText("Color")[0]);
  fireEvent.click((await screen.findAllByRole("button", { name: /^#/ }))[0]);
  await platform.disturb("createEntityAI", { effect: "fail", times: 1 });
  fireEvent.click(form.getByText("Create"));
  await screen.findByText("An issue occurred while adding the topic");
  form.getByDisplayValue("Warranty");
  fireEvent.click(form.getByText("Create"));
  await screen.findByText("Topic added successfully");
  expect(screen.queryByDisplayValue("Warranty")).toBeNull();
});
