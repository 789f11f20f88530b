import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import type { Agent } from "@page/data/model/agents";
import type { Chat } from "@page/data/model/chats";
import type { Workspace } from "@page/data/model/workspaces";
import { AgentService } from "@page/data/services/AgentService";
import { ChatService } from "@page/data/services/ChatService";
import { WorkspaceService } from "@page/data/services/WorkspaceService";
import { signInAs } from "@page/data/testing/signInAs";
import { FrameStage } from "@page/frame/testing/FrameStage";
import { ActiveWorkspace } from "@page/frame/workspace/ActiveWorkspace";
import { appDimensions, isOllamaRunning, pinnedSideMenu } from "@page/state/appValues";
import { appHistory, Route } from "@page/state/Routing";
import { routes } from "@page/state/routes";
import { registerPageTexts } from "@page/state/texts/registerPageTexts";
import { agentIds, userIds, workspaceIds } from "@platform/seed/ids";
import { act, fireEvent, render, screen, within } from "@testing-library/react";
import { afterEach, beforeEach, vi } from "vitest";
import { ChatScreenContainer } from "../ChatScreenContainer";

// jsdom has no layout and so no `ResizeObserver`.
globalThis.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
};

Element.prototype.scrollTo ??= () => {};
Element.prototype.scrollIntoView ??= () => {};

type Person = keyof typeof userIds;

/** Signs the person in before each test and undoes the mocks after it. Call it once in a file of tests. */
export function signInBeforeEachTest(person: Person) {
  beforeEach(async () => {
    registerPageTexts();
    await signInAs(person);
  });
  afterEach(() => {
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
    isOllamaRunning(false);
  });
}

const workspaceID = workspaceIds.support;
const addressOf = (chatId = "") => `/workspaces/${workspaceID}/chats/${chatId}`;

/** Creates a chat that only this test uses. */
export async function createChat(fields: Partial<Chat> & { agent?: keyof typeof agentIds } = {}) {
  const { agent = "desk", ...rest } = fields;
  const primaryRole = agentIds[agent];
  const input = { name: "Test", workspaceID, primaryRole, plannerAgent: primaryRole, visibility: "public" as const };
  return (await ChatService.createChat({ ...input, ...rest })).data.createChat.id;
}

/** Changes settings of all agents until the test has ended. */
export function changeAgents(settings: Partial<Agent>) {
  const { readAllAgents } = AgentService;
  vi.spyOn(AgentService, "readAllAgents").mockImplementation(async (id) =>
    (await readAllAgents(id)).map((agent) => ({ ...agent, ...settings })),
  );
}

export const goToChat = (chatId?: string) => act(() => appHistory.push(addressOf(chatId)));

/** Opens the chat screen for a person. Several can be open at a time, as in several windows. */
export async function openChatScreen(person: Person, chatId?: string) {
  appDimensions({ width: 1280, height: 800 });
  pinnedSideMenu(true);
  history.replaceState(null, "", addressOf(chatId));
  const answers = await WorkspaceService.getWorkspacesByUserID(userIds[person]);
  const workspaces = answers.flatMap(({ data }) => data.getWorkspace ?? []) as Workspace[];
  const { container, unmount } = render(
    <ToastProvider>
      <FrameStage
        user={{ id: userIds[person], username: person }}
        state={{ workspaces, activeWorkspaceID: workspaceID }}
      >
        <ActiveWorkspace />
        <Route path={routes.chats} component={ChatScreenContainer} />
      </FrameStage>
    </ToastProvider>,
  );
  const view = within(container);
  const composer = () => view.findByRole<HTMLTextAreaElement>("textbox", { name: "Message" });
  return {
    view,
    unmount,
    composer,
    /** The text of each message that the chat shows, the oldest first. */
    messages: () => view.queryAllByRole("article").map((message) => message.textContent ?? ""),
    async send(text: string) {
      const field = await composer();
      fireEvent.input(field, { target: { value: text } });
      fireEvent.keyDown(field, { key: "Enter" });
    },
    toast: (text: string) => screen.findByText(text),
  };
}
