import { signInAs } from "@page/data/testing/signInAs";
import { appHistory } from "@page/state/appHistory";
import { registerPageTexts } from "@page/state/texts/registerPageTexts";
import { type userIds, workspaceIds } from "@platform/seed/ids";
import { seededPeople } from "@platform/seed/people";
import { render, screen } from "@testing-library/react";
import { OpenedAgent, PageStage } from "./AgentStage";

interface Opening {
  as?: keyof typeof userIds;
  workspaceId?: string;
  /** Without one the form is that of a new agent. */
  agentId?: string;
}

/** Opens the form of an agent as that person would, and gives a function that opens another one. */
export async function openAgentForm({ as = "samir", workspaceId = workspaceIds.support, agentId }: Opening = {}) {
  registerPageTexts();
  await signInAs(as);
  const subject = seededPeople.find(({ email }) => email.startsWith(`${as}@`))?.sub ?? null;
  Object.assign(window, { innerWidth: 1280, innerHeight: 800 });
  appHistory.replace(`/workspaces/${workspaceId}/settings/roles_settings`);
  const stageOf = (id?: string) => (
    <PageStage subject={subject}>
      <OpenedAgent agentId={id} />
    </PageStage>
  );
  const { rerender, unmount } = render(stageOf(agentId));
  await screen.findByRole("button", { name: agentId ? "Save" : "Create" }, { timeout: 10_000 });
  return {
    unmount,
    async openAgent(id: string, label: string) {
      rerender(stageOf(id));
      await screen.findByDisplayValue(label);
    },
  };
}
