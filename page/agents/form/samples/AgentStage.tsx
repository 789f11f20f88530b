import { AgentService } from "@page/data/services/AgentService";
import { AppContainer } from "@page/frame/AppContainer";
import { AppRootContext } from "@page/frame/AppRootContext";
import { PageProviders } from "@page/frame/PageProviders";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { type ReactNode, useEffect, useEffectEvent } from "react";
import { AgentFormDialog } from "../AgentFormDialog";
import { type AgentEditor, useAgentEditor } from "../useAgentEditor";

interface PageStageProps {
  /** How the signed-in person is known to the platform. */
  subject: string | null;
  children: ReactNode;
}

/** The whole page, with something else in place of a screen. */
export const PageStage = ({ subject, children }: PageStageProps) => (
  <AppRootContext value={{ setCurrentView: () => {} }}>
    <PageProviders>
      <AppContainer isLocalDBReady authUserSub={subject} currentView="mainNav">
        {children}
      </AppContainer>
    </PageProviders>
  </AppRootContext>
);

interface OpenedAgentProps {
  /** Without one the form is that of a new agent. */
  agentId?: string;
  /** Gets the editor with each drawing. */
  onDrawn?: (editor: AgentEditor) => void;
}

/** Opens the form of one agent as soon as the workspace is loaded. */
export function OpenedAgent({ agentId, onDrawn }: OpenedAgentProps) {
  const { state } = useAppStateManager();
  const editor = useAgentEditor();
  onDrawn?.(editor);
  const isWorkspaceLoaded = state.agents.length > 0 && Boolean(state.workspaceUsers?.length);
  const open = useEffectEvent(async () => {
    if (agentId) return editor.openAgentForEdit(agentId);
    const { data } = await AgentService.getBaseAgentsByWorkspaceID("root");
    editor.openNewAgent(data.agentsByWorkspace.items);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another agent takes the place of the last one
  useEffect(() => {
    if (isWorkspaceLoaded) void open();
  }, [isWorkspaceLoaded, agentId]);
  return <AgentFormDialog editor={editor} />;
}
