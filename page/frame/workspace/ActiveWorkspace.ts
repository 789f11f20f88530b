import { useUser } from "@page/auth/userContext";
import { useUnsavedDocuments } from "@page/documents/session/useUnsavedDocuments";
import { asksForSecondFactor } from "@page/state/asksForSecondFactor";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useLiveRecords } from "./useLiveRecords";
import { useLiveWorkspaces } from "./useLiveWorkspaces";
import { useNotices } from "./useNotices";
import { useWorkspaceMembers } from "./useWorkspaceMembers";
import { useWorkspacePresence } from "./useWorkspacePresence";
import { useWorkspaceRecords } from "./useWorkspaceRecords";
import { useWorkspaceRole } from "./useWorkspaceRole";

/** Loads the active workspace and keeps it up to date. Has no content, so that changes of its hooks redraw nothing. */
export function ActiveWorkspace() {
  const workspaceID = useEnteredWorkspace()?.id;
  useWorkspaceRole();
  useWorkspaceRecords(workspaceID);
  useWorkspaceMembers(workspaceID);
  useLiveRecords(workspaceID);
  useLiveWorkspaces(workspaceID);
  useWorkspacePresence(workspaceID);
  useNotices(workspaceID);
  useUnsavedDocuments();
  return null;
}

/**
 * The workspace that may be loaded. An address can name any workspace, so this checks that the user belongs to it and
 * may enter it yet.
 */
function useEnteredWorkspace() {
  const { activeWorkspaceID, workspaces } = useAppStateManager().state;
  const { user } = useUser();
  const workspace = workspaces?.find(({ id }) => id === activeWorkspaceID);
  return workspace && !asksForSecondFactor(workspace, user) ? workspace : undefined;
}
