import type { EntityAI } from "@page/data/model/knowledge";
import { FrameStage } from "@page/frame/testing/FrameStage";
import { act, fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, it, vi } from "vitest";
import { SectionsProvider, useSections } from "./SectionsContext";

const topic = { id: "T1", label: "Returns" } as EntityAI;
const onDisplayedViewChanged = vi.fn();
const openLink = vi.fn();
const options = () => [
  { uid: "USERS", label: "Users", subOptions: [] },
  { uid: "TOPIC", label: "Topics", subOptions: [] },
  { uid: "HELP", label: "Help", onPress: openLink },
  { uid: "SECRET", label: "Secret", isHidden: true },
];

function Content() {
  const { viewRenderer, displayedOpt } = useSections();
  return viewRenderer((uid) => `${uid} with ${(displayedOpt as EntityAI)?.label ?? displayedOpt}`);
}

const resize = (width: number) =>
  act(() => {
    Object.assign(window, { innerWidth: width });
    window.dispatchEvent(new Event("resize"));
  });

const show = (defaultOptionUID?: string) =>
  render(
    <FrameStage user={{ id: "me" }} state={{ aiEntitiesConfig: [topic] }}>
      <SectionsProvider
        optionsDataGenerator={options}
        defaultViewUID="USERS"
        defaultOptionUID={defaultOptionUID}
        onDisplayedViewChanged={onDisplayedViewChanged}
      >
        <Content />
      </SectionsProvider>
    </FrameStage>,
  );

beforeEach(() => vi.clearAllMocks());

it("opens the default section in a large window and tells of each change", () => {
  resize(888);
  show("T1");
  screen.getByText("USERS with Returns");
  expect(onDisplayedViewChanged.mock.calls).toEqual([["USERS", topic]]);
  fireEvent.click(screen.getByText("Help"));
  expect(openLink).toHaveBeenCalledOnce();
  fireEvent.click(screen.getByText("Topics"));
  screen.getByText("TOPIC with Returns");
  expect(onDisplayedViewChanged).toHaveBeenLastCalledWith("TOPIC", topic);
  expect(screen.queryByText("Secret")).toBeNull();
});

it("begins with the list in a narrow window and leads back to it", () => {
  resize(887);
  show();
  expect(screen.queryByText(/^USERS with/)).toBeNull();
  fireEvent.click(screen.getByText("Topics"));
  screen.getByText("TOPIC with undefined");
  fireEvent.click(screen.getByText("Back"));
  expect(onDisplayedViewChanged).toHaveBeenLastCalledWith("MAIN", undefined);
  resize(1200);
  screen.getByText("USERS with undefined");
});

it("opens a section at once when the address names what is inside it, however narrow the window", () => {
  resize(420);
  show("agent-1");
  screen.getByText("USERS with agent-1");
});
