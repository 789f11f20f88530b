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
 * Functions that many screens need: they find the active workspace, the user's rights and single records, and load
 * lists. A view that calls one while drawing is drawn again when the answer may have changed. A handler gets the newest
 * answer.
 */
export function useAppHelpers() {
  const store = useAppStateManager();
  const { state, dispatch } = store;
  const userId = useUser().user.id;
  const role = useObservable(userType);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the answers depend on the user's role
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
