import { useToast } from "@kit/windows/toast/ToastProvider";
import { useSinglePress } from "@page/controls/useSinglePress";
import { UserType } from "@page/data/model/enumerations";
import type { UserWorkspace } from "@page/data/model/nonModelTypes";
import { lastMembersChange } from "@page/state/appValues";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useState } from "react";
import { changeRole, inviteMembers, removeMember } from "./changeMembers";
import { MemberModal, type PickedUser } from "./MemberModal";
import { everybodyWithAccess, refusalFor, roleOf } from "./memberRoles";
import { useMembers } from "./useMembers";
import { WorkspaceMembersView } from "./WorkspaceMembersView";

/** The section that lists the workspace's members with their roles, and lets administrators change them. */
export function WorkspaceMembersContainer() {
  const { getActiveWorkspace, isUserAdmin, isUserRoot } = useAppHelpers();
  const { id: workspaceID = "", userID: ownerId } = getActiveWorkspace() ?? {};
  const { reload, ...loaded } = useMembers(workspaceID);
  const toast = useToast();
  const [modal, setModal] = useState<{ isOpen: boolean; editedMember?: UserWorkspace }>({ isOpen: false });
  const { editedMember } = modal;
  const [pickedUsers, setPickedUsers] = useState<PickedUser[]>([]);
  const [role, setRole] = useState<UserType>(UserType.USER);

  const { members = [], roles = [] } = loaded;
  const roleOfMember = (id: string) => roleOf(id, roles, ownerId);

  function mayChange(member: UserWorkspace) {
    const refusal = refusalFor(roleOfMember(member.id), { isRoot: isUserRoot(), isAdmin: isUserAdmin() });
    if (refusal) toast.show(refusal, { type: "danger", placement: "bottom" });
    return !refusal;
  }
  function openModal(member?: UserWorkspace) {
    if (member && !mayChange(member)) return;
    setRole(member ? roleOfMember(member.id) : UserType.USER);
    setModal({ isOpen: true, editedMember: member });
  }

  /** Runs one change at a time and shows how it ended. The members are loaded again even after a failure. */
  const [change, isBusy] = useSinglePress(async (run: () => Promise<void>) => {
    try {
      await run();
      // Closes the modal, unless another one was opened since. After a failure it stays open for another try.
      setModal((shown) => (shown === modal ? { ...modal, isOpen: false } : shown));
      // Makes the other screens load the members again.
      lastMembersChange(Date.now());
    } catch (error) {
      console.error("Error changing the workspace's members:", error);
      toast.show("WorkspaceMembersUpdateFailedCaption", { id: "change members", type: "danger" });
    }
    reload();
  });

  const confirm = () =>
    change(async () => {
      if (editedMember) return changeRole(workspaceID, editedMember.id, role);
      const userIds = pickedUsers.map(({ value }) => value);
      const strangers = await inviteMembers({ workspaceID, ownerId, userIds, role });
      setPickedUsers((picked) => picked.filter(({ value }) => !userIds.includes(value)));
      if (strangers.length > 0)
        toast.show("WorkspaceMembersNotFoundUpdateCaption", { id: "change members", type: "warning" });
      else toast.show("WorkspaceMembersUpdateCaption", { id: "change members", type: "success" });
    });

  const remove = (member: UserWorkspace) =>
    change(async () => {
      await removeMember({ workspaceID, ownerId }, member.id);
      toast.show("WorkspaceMembersDeleteCaption", { id: "change members", type: "success" });
    });

  return (
    <>
      <WorkspaceMembersView
        status={loaded.status}
        members={everybodyWithAccess(members, roles)}
        roleOf={roleOfMember}
        mayChange={mayChange}
        onInvite={() => openModal()}
        onEdit={openModal}
        onRemove={remove}
        onRetry={reload}
      />
      <MemberModal
        isOpen={modal.isOpen}
        close={() => setModal({ ...modal, isOpen: false })}
        editedMember={editedMember}
        pickedUsers={pickedUsers}
        pickUser={(user) => setPickedUsers((picked) => [...picked, user])}
        dropUser={(id) => setPickedUsers((picked) => picked.filter(({ value }) => value !== id))}
        isMember={(userId) => members.some(({ id }) => id === userId)}
        role={role}
        setRole={setRole}
        isBusy={isBusy || !isUserAdmin()}
        confirm={confirm}
      />
    </>
  );
}
