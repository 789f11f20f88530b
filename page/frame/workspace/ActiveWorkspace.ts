import { useUser } from "@page/auth/userContext";
import { useUnsavedDocuments } from "@page/documents/session/useUnsavedDocuments";
import { asksForSecondFactor } from "@page/state/asksForSecondFactor";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useLiveRecords } from "./useLiveRecords";
import { useLiveWorkspaces } from "./useLiveWorkspaces";
import { useNotices } from "./useNotices";
import { usePresence } from "./usePresence";
import { useWorkspaceMembers } from "./useWorkspaceMembers";
import { useWorkspaceRecords } from "./useWorkspaceRecords";
import { useWorkspaceRole } from "./useWorkspaceRole";

/** Loads the active workspace and keeps it live. It draws nothing, so that what it follows redraws nothing else. */
export function ActiveWorkspace() {
  const workspaceID = useEnteredWorkspace()?.id;
  useWorkspaceRole();
  useWorkspaceRecords(workspaceID);
  useWorkspaceMembers(workspaceID);
  useLiveRecords(workspaceID);
  useLiveWorkspaces(workspaceID);
  usePresence(workspaceID);
  useNotices(workspaceID);
  useUnsavedDocuments();
  return null;
}

/** An address may name any workspace. Nothing is loaded of one that the user does not belong to or may not enter yet. */
function useEnteredWorkspace() {
  const { activeWorkspaceID, workspaces } = useAppStateManager().state;
  const { user } = useUser();
  const workspace = workspaces?.find(({ id }) => id === activeWorkspaceID);
  return workspace && !asksForSecondFactor(workspace, user) ? workspace : undefined;
}
