import { act, fireEvent, render, screen } from "@testing-library/react";
import { StrictMode, Suspense, startTransition, use, useMemo, useState } from "react";
import { expect, it } from "vitest";
import { type AppAction, AppProvider, type Dispatch, useAppStateManager } from "./appState";

interface State {
  agents: string[];
  prompts: string[];
  title: string;
}

const initialState: State = { agents: ["Ada"], prompts: [], title: "Start" };

function reducer(state: State, { type, payload }: AppAction): State {
  const field = type.replace("SET_", "").toLowerCase();
  return field in state ? { ...state, [field]: payload } : state;
}

const drawings: string[] = [];
let dispatch: Dispatch;

function Agents() {
  const { state } = useAppStateManager<State>();
  drawings.push("agents");
  return <p>{state.agents.join()}</p>;
}
function Title() {
  const manager = useAppStateManager<State>();
  dispatch = manager.dispatch;
  drawings.push("title");
  return <h1>{manager.state.title}</h1>;
}

function drawnBy(change: () => void) {
  drawings.length = 0;
  act(change);
  return [...new Set(drawings)];
}

it.each([
  { name: "strict", Mode: StrictMode },
  { name: "plain", Mode: ({ children }: { children: React.ReactNode }) => children },
])("draws only the readers of a changed field ($name)", ({ Mode }) => {
  render(
    <Mode>
      <AppProvider initialState={initialState} appReducer={reducer}>
        <Agents />
        <Title />
      </AppProvider>
    </Mode>,
  );
  expect(drawnBy(() => dispatch("SET_AGENTS", ["Grace"]))).toEqual(["agents"]);
  expect(screen.getByText("Grace")).toBeDefined();
  expect(drawnBy(() => startTransition(() => dispatch("SET_TITLE", "Chats")))).toEqual(["title"]);
  expect(drawnBy(() => dispatch("SET_PROMPTS", ["a prompt"]))).toEqual([]);
  expect(drawnBy(() => dispatch("SET_NOTHING", 1))).toEqual([]);
  const both = () => {
    dispatch("SET_AGENTS", ["Edith"]);
    dispatch("SET_TITLE", "Agents");
  };
  expect(drawnBy(both)).toEqual(["agents", "title"]);
  expect(screen.getByRole("heading").textContent).toBe("Agents");
});

const dispatches = new Set<Dispatch>();
const savedAgents: string[][] = [];

function Saver() {
  const manager = useAppStateManager<State>();
  dispatches.add(manager.dispatch);
  async function addTwice() {
    manager.dispatch("SET_AGENTS", [...manager.state.agents, "Grace"]);
    await null;
    manager.dispatch("SET_AGENTS", [...manager.state.agents, "Edith"]);
    savedAgents.push(manager.state.agents);
  }
  return (
    <button type="button" onClick={addTwice}>
      {manager.state.title}
    </button>
  );
}

it("gives handlers the newest state and keeps dispatch the same", async () => {
  render(
    <AppProvider initialState={initialState} appReducer={reducer}>
      <Saver />
      <Title />
    </AppProvider>,
  );
  await act(async () => void fireEvent.click(screen.getByRole("button")));
  act(() => dispatch("SET_TITLE", "Later"));
  expect(savedAgents).toEqual([["Ada", "Grace", "Edith"]]);
  expect(dispatches.size).toBe(1);
});

let change: (isChanged: boolean) => void;

function Counts() {
  const { state } = useAppStateManager<State>();
  const [isLong, setIsLong] = useState(false);
  change = setIsLong;
  const agentCount = useMemo(() => state.agents.length, [state]);
  return <output>{isLong ? `${agentCount} ${state.prompts.length}` : agentCount}</output>;
}

it("follows fields that were read in a memoised part or for the first time after a change", () => {
  render(
    <AppProvider initialState={initialState} appReducer={reducer}>
      <Counts />
      <Title />
    </AppProvider>,
  );
  act(() => dispatch("SET_PROMPTS", ["one"]));
  act(() => change(true));
  expect(screen.getByRole("status").textContent).toBe("1 1");
  act(() => dispatch("SET_PROMPTS", ["one", "two"]));
  act(() => dispatch("SET_AGENTS", []));
  expect(screen.getByRole("status").textContent).toBe("0 2");
});

let finishLoading: (text: string) => void;
const loading = new Promise<string>((resolve) => {
  finishLoading = resolve;
});
const Slow = () => use(loading);

function Page() {
  const [isOpen, setIsOpen] = useState(false);
  change = setIsOpen;
  return (
    <Suspense fallback="waiting">
      <Title />
      {isOpen && <Agents />}
      {isOpen && <Slow />}
    </Suspense>
  );
}

it("shows the newest state after a transition that was drawn while it changed", async () => {
  render(
    <AppProvider initialState={initialState} appReducer={reducer}>
      <Page />
    </AppProvider>,
  );
  await act(async () => startTransition(() => change(true)));
  expect(screen.queryByText("Ada")).toBeNull();
  act(() => dispatch("SET_AGENTS", ["Grace"]));
  await act(async () => finishLoading("loaded"));
  expect(screen.getByText("Grace")).toBeDefined();
  expect(drawnBy(() => dispatch("SET_AGENTS", ["Edith"]))).toEqual(["agents"]);
});

it("is empty and deaf outside a provider", () => {
  render(<Title />);
  act(() => dispatch("SET_TITLE", "Lost"));
  expect(screen.getByRole("heading").textContent).toBe("");
});
