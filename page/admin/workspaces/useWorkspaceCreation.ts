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

/** Outside the component, so that somebody who leaves the screen and comes back can't create a second workspace. */
const isCreating = observableValue(false);

/** The modal with the form for a new workspace, and the function that creates it. */
export function useWorkspaceCreation() {
  const { state, dispatch } = useAppStateManager();
  const { getBaseWorkspaceConfig } = useAppHelpers();
  const { user } = useUser();
  const toast = useToast();
  /** The id of the new workspace. Each opening of the modal makes another one. */
  const [newId, setNewId] = useState<string>();
  const workspaceMutationInProgress = useObservable(isCreating);
  const latestValues = useRef<WorkspaceFormValues>({});

  async function create(id: string, values: WorkspaceFormValues) {
    if (!reservedConfigs()?.workspaceBaseConfigs) await loadBaseConfigs();
    const { data } = await getBaseWorkspaceConfig(values.domain?.toLowerCase());
    const planConfig = data.getSubscriptionBaseConfig?.planConfig;
    if (!planConfig) return toast.show("WorkspaceCreationFailedCaption", { id: "create workspace", type: "danger" });

    const workspace = await createWorkspaceWithContent(id, values, user.id ?? "", planConfig);
    setNewId((shown) => (shown === id ? undefined : shown));
    const others = (state.workspaces ?? []).filter(({ id }) => id !== workspace.id);
    dispatch("SET_WORKSPACES", [...others, workspace]);
    toast.show("WorkspaceCreationCaption", { id: "create workspace", type: "success" });
  }

  /** Called at each press of "Save". The form itself calls `handleFormSubmit` when there is a name. */
  function onSubmit() {
    if (!latestValues.current.workspaceName?.trim()) {
      toast.show("Please provide a workspace name", { id: "create workspace", type: "danger" });
    }
  }

  async function handleFormSubmit(values: WorkspaceFormValues) {
    if (isCreating() || !newId) return;
    isCreating(true);
    wasWorkspaceJustCreated(true);
    // The existing workspace can be opened again after this time, even when the creation takes longer.
    endSetUpIn(5000);
    try {
      await create(newId, values);
    } catch (error) {
      console.error("Error while saving the workspace", error);
      toast.show(`Error - ${error}`, { id: "create workspace", type: "danger" });
    } finally {
      isCreating(false);
      endSetUpIn(2000);
    }
  }

  return {
    isModalOpen: newId !== undefined,
    setIsModalOpen: (isOpen: boolean) => setNewId(isOpen ? crypto.randomUUID() : undefined),
    workspaceMutationInProgress,
    onSubmit,
    handleFormSubmit,
    onValuesChange: (values: WorkspaceFormValues) => {
      latestValues.current = values;
    },
  };
}

const endSetUpIn = (delayMs: number) => setTimeout(() => wasWorkspaceJustCreated(false), delayMs);
