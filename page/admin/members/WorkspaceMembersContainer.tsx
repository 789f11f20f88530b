import { useToast } from "@kit/windows/toast/ToastProvider";
import { UserType } from "@page/data/model/enumerations";
import type { UserWorkspace } from "@page/data/model/nonModelTypes";
import { lastMembersChange } from "@page/state/appValues";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useRef, useState } from "react";
import { changeRole, inviteMembers, removeMember } from "./changeMembers";
import { MemberModal, type PickedUser } from "./MemberModal";
import { refusalFor, roleOf } from "./memberRoles";
import { useMembers } from "./useMembers";
import { WorkspaceMembersView } from "./WorkspaceMembersView";

/** Who belongs to the workspace, and what each may do. */
export function WorkspaceMembersContainer() {
  const { getActiveWorkspace, isUserAdmin, isUserRoot } = useAppHelpers();
  const { id: workspaceID = "", userID: ownerId } = getActiveWorkspace() ?? {};
  const { reload, ...loaded } = useMembers(workspaceID);
  const toast = useToast();
  const [editedMember, setEditedMember] = useState<UserWorkspace>();
  const [isModalOpen, setIsModalOpen] = useState(false);
  const [pickedUsers, setPickedUsers] = useState<PickedUser[]>([]);
  const [role, setRole] = useState<UserType>(UserType.USER);
  const [isBusy, setIsBusy] = useState(false);
  // A second press may come before the first has drawn anything.
  const isChanging = useRef(false);

  const members = loaded.members ?? [];
  const roleOfMember = (id: string) => roleOf(id, loaded.roles ?? [], ownerId);

  function mayChange(member: UserWorkspace) {
    const refusal = refusalFor(roleOfMember(member.id), { isRoot: isUserRoot(), isAdmin: isUserAdmin() });
    if (refusal) toast.show(refusal, { type: "danger", placement: "bottom" });
    return !refusal;
  }
  function openModal(member?: UserWorkspace) {
    if (member && !mayChange(member)) return;
    setEditedMember(member);
    setRole(member ? roleOfMember(member.id) : UserType.USER);
    setIsModalOpen(true);
  }

  /** Runs one change at a time and tells how it ended. The people are read again in either case. */
  async function change(run: () => Promise<void>) {
    if (isChanging.current) return;
    isChanging.current = true;
    setIsBusy(true);
    try {
      await run();
      // The frame keeps the members for all other screens.
      lastMembersChange(Date.now());
    } catch (error) {
      console.error("Error changing the workspace's members:", error);
      toast.show("WorkspaceMembersUpdateFailedCaption", { id: "change members", type: "danger" });
    } finally {
      isChanging.current = false;
      setIsBusy(false);
      setIsModalOpen(false);
      void reload();
    }
  }

  const confirm = () =>
    change(async () => {
      if (editedMember) return changeRole(workspaceID, editedMember.id, role);
      const userIds = pickedUsers.map(({ value }) => value);
      const unknownAddresses = await inviteMembers({ workspaceID, ownerId, userIds, role });
      setPickedUsers([]);
      if (unknownAddresses.length > 0)
        toast.show("WorkspaceMembersNotFoundUpdateCaption", { id: "change members", type: "warning" });
      else toast.show("WorkspaceMembersUpdateCaption", { id: "change members", type: "success" });
    });

  const remove = (member: UserWorkspace) =>
    change(async () => {
      await removeMember(workspaceID, member.id, ownerId);
      toast.show("WorkspaceMembersDeleteCaption", { id: "change members", type: "success" });
    });

  return (
    <>
      <WorkspaceMembersView
        status={loaded.status}
        members={members}
        roleOf={roleOfMember}
        mayChange={mayChange}
        onInvite={() => openModal()}
        onEdit={openModal}
        onRemove={remove}
        onRetry={reload}
      />
      <MemberModal
        isOpen={isModalOpen}
        close={() => setIsModalOpen(false)}
        editedMember={editedMember}
        pickedUsers={pickedUsers}
        pickUser={(user) => setPickedUsers((picked) => [...picked, user])}
        isMember={(userId) => members.some(({ id }) => id === userId)}
        role={role}
        setRole={setRole}
        isBusy={isBusy || !isUserAdmin()}
        confirm={confirm}
      />
    </>
  );
}
