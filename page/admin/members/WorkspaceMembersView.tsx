import { LoadingOverlay } from "@kit/controls/LoadingOverlay";
import { AppPagination } from "@kit/display/AppPagination";
import { AppPlaceholderView } from "@kit/display/AppPlaceholderView";
import { AppTable } from "@kit/display/AppTable";
import { Assets } from "@kit/foundation/Assets";
import { ChoiceModal } from "@page/controls/ChoiceModal";
import type { UserType } from "@page/data/model/enumerations";
import type { UserWorkspace } from "@page/data/model/nonModelTypes";
import { useState } from "react";
import { InviteUsersHeader } from "./InviteUsersHeader";
import { roleLabel } from "./memberRoles";
import type { MembersState } from "./useMembers";
import css from "./WorkspaceMembers.module.css";

interface WorkspaceMembersViewProps {
  status: MembersState["status"];
  members: readonly UserWorkspace[];
  roleOf: (memberId: string) => UserType;
  isAdmin: boolean;
  /** Tells the user why a member can't be changed. */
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
const pageSize = 25;

export function WorkspaceMembersView({ status, members, roleOf, ...props }: WorkspaceMembersViewProps) {
  const [search, setSearch] = useState("");
  const [chosenPage, setPage] = useState(1);
  const [memberToRemove, setMemberToRemove] = useState<UserWorkspace>();
  const found = members.filter(({ username }) => (username ?? "").toLowerCase().includes(search.toLowerCase()));
  const page = Math.min(chosenPage, Math.max(1, Math.ceil(found.length / pageSize)));
  const rows = found.slice((page - 1) * pageSize, page * pageSize);

  function drawMembers() {
    if (status === "loading") {
      return (
        <div className={css.loading}>
          <LoadingOverlay caption="" />
        </div>
      );
    }
    if (status === "failed") {
      return (
        <AppPlaceholderView
          icon={Assets.icons.warning}
          size={30}
          mainCaption="The members could not be loaded"
          subCaption="Press here to try again"
          isClickable
          onPress={props.onRetry}
        />
      );
    }
    if (found.length === 0) {
      return (
        <AppPlaceholderView
          icon={Assets.icons.orbit}
          size={30}
          mainCaption="Nothing to show here yet..."
          subCaption="Add your first team member"
        />
      );
    }
    return (
      <AppTable
        headers={headers}
        items={rows.map(({ id, username }) => ({
          id,
          name: username || "No name registered yet",
          role: roleLabel(roleOf(id)),
          actions: " ",
        }))}
        style={{ flex: "0 1 auto", minHeight: 0 }}
        isItemEditable={() => props.isAdmin}
        isItemDeletable={() => props.isAdmin}
        handleDocumentSelection={({ id }) => props.isAdmin && props.onEdit(memberOf(id))}
        handleDocumentDeletion={({ id }) => {
          const member = memberOf(String(id));
          if (props.isAdmin && props.mayChange(member)) setMemberToRemove(member);
        }}
      />
    );
  }
  const memberOf = (id: string) => members.find((member) => member.id === id) as UserWorkspace;

  return (
    <div className={css.members}>
      <InviteUsersHeader
        handleSearch={(text) => {
          setSearch(text);
          setPage(1);
        }}
        handleCreation={props.onInvite}
      />
      {drawMembers()}
      <AppPagination
        totalCount={status === "ready" ? found.length : 0}
        pageSize={pageSize}
        currentPage={page}
        onPageChange={setPage}
        wrapperStyle={{ flex: "none", justifyContent: "end", height: 40 }}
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
    </div>
  );
}
