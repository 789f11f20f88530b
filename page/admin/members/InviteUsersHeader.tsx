import { RecordSearchBar } from "@page/controls/records/RecordSearchBar";

interface InviteUsersHeaderProps {
  createBtnLabel?: string;
  createBtnAccLabel?: string;
  handleSearch?: (text: string) => void;
  handleCreation?: () => void;
}

export const InviteUsersHeader = ({
  createBtnLabel = "Invite users",
  createBtnAccLabel = "createButton",
  handleSearch,
  handleCreation,
}: InviteUsersHeaderProps) => (
  <RecordSearchBar
    fields={["Search by name..."]}
    handleSearch={handleSearch}
    handleCreation={handleCreation}
    createTitle={createBtnLabel}
    createLabel={createBtnAccLabel}
  />
);
