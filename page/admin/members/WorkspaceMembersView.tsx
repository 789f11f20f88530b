import { ChoiceModal } from "@page/controls/ChoiceModal";
import { RecordList } from "@page/controls/records/RecordList";
import { RecordSectionFrame } from "@page/controls/records/RecordSectionFrame";
import { holdsText } from "@page/controls/records/useSearch";
import type { UserType } from "@page/data/model/enumerations";
import type { UserWorkspace } from "@page/data/model/nonModelTypes";
import { useState } from "react";
import { InviteUsersHeader } from "./InviteUsersHeader";
import { roleLabel } from "./memberRoles";
import type { MembersState } from "./useMembers";

interface WorkspaceMembersViewProps {
  status: MembersState["status"];
  members: readonly UserWorkspace[];
  roleOf: (memberId: string) => UserType;
  /** Returns whether the member can be changed. If not, it also tells the user why. */
  mayChange: (member: UserWorkspace) => boolean;
  onInvite: () => void;
  onEdit: (member: UserWorkspace) => void;
  onRemove: (member: UserWorkspace) => void;
  onRetry: () => void;
}

const headers = [
  { title: "ID", width: 0.3, isSecondary: true, onPhone: "hidden" },
  { title: "Name", width: 0.5 },
  { title: "Type", width: 0.2, isSecondary: true },
  { title: "Actions", width: 0.12, isAction: true },
] as const;

export function WorkspaceMembersView({ status, members, roleOf, ...props }: WorkspaceMembersViewProps) {
  const [search, setSearch] = useState("");
  const [page, setPage] = useState(1);
  const [memberToRemove, setMemberToRemove] = useState<UserWorkspace>();

  const searchBar = (
    <InviteUsersHeader
      handleSearch={(text) => {
        setSearch(text);
        setPage(1);
      }}
      handleCreation={props.onInvite}
    />
  );
  return (
    <RecordSectionFrame searchBar={searchBar} isLoading={status === "loading"}>
      <RecordList
        records={members.filter(({ username }) => holdsText(username, search))}
        headers={headers}
        rowOf={({ id, username }) => ({
          id,
          name: username || "No name registered yet",
          role: roleLabel(roleOf(id)),
          actions: " ",
        })}
        page={page}
        pageSize={25}
        onPageChange={setPage}
        emptyCaption="Add your first team member"
        onRetry={status === "failed" ? props.onRetry : undefined}
        mainActionLabel="Edit"
        onEdit={props.onEdit}
        onDelete={(member) => props.mayChange(member) && setMemberToRemove(member)}
      />
      <ChoiceModal
        showChoice={memberToRemove !== undefined}
        setShowChoice={() => setMemberToRemove(undefined)}
        caption="userCancelCaption"
        subCaption="userCancelSubCaption"
        cancelCaption="userCancelConfirmation"
        confirmCaption="userDeleteConfirmation"
        onCancelButtonPress={() => setMemberToRemove(undefined)}
        onConfirmButtonPress={() => {
          setMemberToRemove(undefined);
          if (memberToRemove) props.onRemove(memberToRemove);
        }}
      />
    </RecordSectionFrame>
  );
}
