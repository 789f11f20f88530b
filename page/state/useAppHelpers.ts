import { useObservable } from "@kit/foundation/ObservableValue";
import { useUser } from "@page/auth/userContext";
import { useMemo } from "react";
import { userType } from "./appValues";
import { tabMemory } from "./tabMemory";
import { trainingLookups } from "./trainingLookups";
import { useAppStateManager } from "./useAppStateManager";
import { usePromptCreation } from "./usePromptCreation";
import { useRecordLoaders } from "./useRecordLoaders";
import { workspaceDefaults } from "./workspaceDefaults";
import { workspaceHelpers } from "./workspaceHelpers";

/**
 * The active workspace, the user's rights in it, look-ups in its records, and what several screens do with them. A view
 * follows the values behind each member that it calls while drawing; a handler gets the newest.
 */
export function useAppHelpers() {
  const store = useAppStateManager();
  const { state, dispatch } = store;
  const userId = useUser().user.id;
  const role = useObservable(userType);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another role gives other answers
  const lookups = useMemo(() => {
    const workspace = workspaceHelpers({ state, dispatch }, userId);
    return {
      ...workspace,
      ...trainingLookups(state, workspace.getActiveWorkspace),
      ...tabMemory({ state, dispatch }),
    };
  }, [state, dispatch, userId, role]);

  const loaders = useRecordLoaders(store, () => ({
    userId,
    isAdmin: lookups.isUserAdmin(),
    isAIEngineer: lookups.isUserAIEngineer(),
  }));

  return {
    ...lookups,
    ...loaders,
    ...workspaceDefaults,
    handleGenerationOfCustomPrompt: usePromptCreation(store),
    generatorConfigInProgress: false,
    get generatorConfigData() {
      return state.customPrompts;
    },
    get agcEnabled() {
      return lookups.getActiveWorkspace()?.parsingConfig?.agcEnabled;
    },
  };
}
