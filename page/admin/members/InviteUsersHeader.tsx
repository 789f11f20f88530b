import { ActionButton } from "@page/controls/ActionButton";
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
  <RecordSearchBar fields={["Search by name..."]} handleSearch={handleSearch}>
    <ActionButton
      title={createBtnLabel}
      accessibilityLabel={createBtnAccLabel}
      onPress={() => handleCreation?.()}
      wrapperStyle={{ flexShrink: 0 }}
    />
  </RecordSearchBar>
);
