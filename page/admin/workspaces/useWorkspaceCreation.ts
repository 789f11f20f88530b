import { observableValue, useObservable } from "@kit/foundation/ObservableValue";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { reservedConfigs, wasWorkspaceJustCreated } from "@page/state/appValues";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { loadBaseConfigs } from "@page/state/workspaceDefaults";
import { useRef, useState } from "react";
import { createWorkspaceWithContent } from "./createWorkspaceWithContent";
import type { WorkspaceFormValues } from "./WorkspaceFormValues";

/** Outside the screen, so that nobody who comes back to it meanwhile creates a second one. */
const isCreating = observableValue(false);

/** The form for a new workspace, and what its Save does. */
export function useWorkspaceCreation() {
  const { state, dispatch } = useAppStateManager();
  const { getBaseWorkspaceConfig } = useAppHelpers();
  const { user } = useUser();
  const toast = useToast();
  /** Each opening is another object. */
  const [openForm, setOpenForm] = useState<object>();
  const workspaceMutationInProgress = useObservable(isCreating);
  const latestValues = useRef<WorkspaceFormValues>({});

  async function create(values: WorkspaceFormValues) {
    if (!reservedConfigs()?.workspaceBaseConfigs) await loadBaseConfigs();
    const { data } = await getBaseWorkspaceConfig(values.domain?.toLowerCase());
    const planConfig = data.getSubscriptionBaseConfig?.planConfig;
    if (!planConfig) return toast.show("WorkspaceCreationFailedCaption", { id: "create workspace", type: "danger" });

    const workspace = await createWorkspaceWithContent(values, user.id ?? "", planConfig);
    setOpenForm((shown) => (shown === openForm ? undefined : shown));
    const others = (state.workspaces ?? []).filter(({ id }) => id !== workspace.id);
    dispatch("SET_WORKSPACES", [...others, workspace]);
    toast.show("WorkspaceCreationCaption", { id: "create workspace", type: "success" });
  }

  async function onSubmit() {
    if (isCreating()) return;
    if (!latestValues.current.workspaceName?.trim()) {
      toast.show("Please provide a workspace name", { id: "create workspace", type: "danger" });
      return;
    }
    isCreating(true);
    wasWorkspaceJustCreated(true);
    // However long it takes, the workspace that is there already opens again.
    endSetUpIn(5000);
    try {
      await create(latestValues.current);
    } catch (error) {
      console.error("Error while saving the workspace", error);
      toast.show(`Error - ${error}`, { id: "create workspace", type: "danger" });
    } finally {
      isCreating(false);
      endSetUpIn(2000);
    }
  }

  return {
    isModalOpen: openForm !== undefined,
    setIsModalOpen: (isOpen: boolean) => setOpenForm(isOpen ? {} : undefined),
    workspaceMutationInProgress,
    onSubmit,
    onValuesChange: (values: WorkspaceFormValues) => {
      latestValues.current = values;
    },
  };
}

const endSetUpIn = (delayMs: number) => setTimeout(() => wasWorkspaceJustCreated(false), delayMs);
