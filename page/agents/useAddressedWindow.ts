import { appHistory, useParams } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { AgentEditor } from "./form/useAgentEditor";

/**
 * Keeps the open window in step with the address, in which the section is followed by "hire" or an agent's id. So both
 * windows can be linked to, and the browser's Back closes them.
 */
export function useAddressedWindow(editor: AgentEditor) {
  const { optId } = useParams();
  const { activeWorkspaceID, listStates } = useAppStateManager().state;
  const [isHiring, setIsHiring] = useState(false);
  const listAddress = `/workspaces/${activeWorkspaceID}/settings/roles_settings`;
  const isOneStepFromList = useRef(false);
  const show = (part: string) => {
    appHistory.push(`${listAddress}/${part}`);
    isOneStepFromList.current = true;
  };

  const addressed = optId === "hire" || listStates.agents === "ready" ? optId : undefined;

  const follow = useEffectEvent(() => {
    setIsHiring(addressed === "hire" || (addressed !== undefined && !editor.openAgentForEdit(addressed)));
    if (!addressed && editor.openedId) editor.close();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another address opens or closes something
  useEffect(() => follow(), [addressed]);

  return {
    isHiring,
    showHiring: () => show("hire"),
    showAgent: show,
    /**
     * Closes the window and leaves its address. "Back" must neither open it again nor lead to the list a second time.
     */
    showList() {
      if (isOneStepFromList.current) appHistory.goBack();
      else appHistory.replace(listAddress);
      isOneStepFromList.current = false;
    },
  };
}
