import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { AppMultipleSelectInput, type SelectOption } from "@kit/fields/choice/AppMultipleSelectInput";
import { TagChip } from "@kit/records/TagChip";
import { AppText } from "@kit/text/AppText";
import { AppModal } from "@kit/windows/modal/AppModal";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { ActionButton } from "@page/controls/ActionButton";
import type { UserType } from "@page/data/model/enumerations";
import type { UserWorkspace } from "@page/data/model/nonModelTypes";
import { UserService } from "@page/data/services/UserService";
import { useState } from "react";
import css from "./MemberModal.module.css";
import { roleOptions } from "./memberRoles";

export interface PickedUser {
  value: string;
  label: string;
}

interface MemberModalProps {
  isOpen: boolean;
  close: () => void;
  /** The member whose role is changed. Without it the modal invites people. */
  editedMember?: UserWorkspace;
  pickedUsers: readonly PickedUser[];
  pickUser: (user: PickedUser) => void;
  dropUser: (id: string) => void;
  isMember: (userId: string) => boolean;
  role: UserType;
  setRole: (role: UserType) => void;
  isBusy: boolean;
  confirm: () => void;
}

/** Chooses people and their role, and then invites them or changes the role. */
export function MemberModal({ isOpen, close, editedMember, pickedUsers, role, setRole, ...props }: MemberModalProps) {
  const toast = useToast();
  const [searchText, setSearchText] = useState("");
  const shownUsers = editedMember ? [{ value: editedMember.id, label: nameOf(editedMember) }] : pickedUsers;

  function pick(option: SelectOption) {
    // Cleared, so that the next address can be typed at once.
    setSearchText("");
    const user = option as unknown as PickedUser;
    const isKnown = props.isMember(user.value) || pickedUsers.some(({ value }) => value === user.value);
    if (isKnown) toast.show("User already added", { type: "danger" });
    else props.pickUser(user);
  }
  return (
    <AppModal
      isModalVisible={isOpen}
      closeModal={close}
      closesOnEscape
      modalTitle={editedMember ? "Edit user" : "Invite users"}
      isCloseButtonVisible
      hasHeaderBar
      transparent
      modalBackdrop
      modalStyle={{ width: "95%", maxWidth: 500, margin: "auto" }}
      modalInnerContentStyle={{ gap: 20, padding: "20px 30px 30px" }}
      footer={
        <ActionButton
          title={editedMember ? "Update" : "Invite"}
          isDisabled={shownUsers.length === 0 || props.isBusy}
          onPress={props.confirm}
          wrapperStyle={{ marginLeft: "auto" }}
        />
      }
    >
      {editedMember ? (
        <div className={css.step}>
          <AppText fontWeight="bold">User ID</AppText>
          <AppText preventTranslation>{editedMember.id}</AppText>
        </div>
      ) : (
        <div className={css.step}>
          <AppText fontWeight="bold">Look up the user you want to invite via email address</AppText>
          <AppMultipleSelectInput
            isAsync
            promiseOptions={findUsers}
            selectedItems={[]}
            onSelectionChange={pick}
            inputValue={searchText}
            onInputChange={setSearchText}
            placeholder="Find users"
            label="Find users"
            accessibilityLabel="users_inv"
          />
          <AppText className={css.hint}>The user must be registered to be invited</AppText>
        </div>
      )}
      <div className={css.step}>
        <AppText fontWeight="bold">{editedMember ? "Username" : "Usernames"}</AppText>
        <div className={css.picked}>
          {shownUsers.length === 0 && <AppText className={css.nobody}>No user selected</AppText>}
          {shownUsers.map(({ label, value }) => (
            <TagChip
              key={value}
              label={label}
              preventTranslation
              fontColor="var(--font_color)"
              isTagDeletable={!editedMember}
              onDeleteClick={() => props.dropUser(value)}
            />
          ))}
        </div>
      </div>
      <div className={css.step}>
        <AppText fontWeight="bold">Select the access level of the users</AppText>
        <AppDropDown
          items={roleOptions}
          selectedValue={role}
          onValueChange={setRole}
          isElevated={false}
          accessibilityLabel="Select the access level of the users"
        />
      </div>
    </AppModal>
  );
}

const nameOf = ({ username, user_email: email }: UserWorkspace) => username || email || "";

/** Searches for a person. The platform finds people only by their complete address. */
async function findUsers(text: string): Promise<SelectOption[]> {
  if (!text.trim()) return [];
  try {
    const { data } = await UserService.getUserByEmail(text.trim());
    return (data.getUserIDByEmail ?? []).map((user) => ({ value: user.id, label: nameOf(user) }));
  } catch (error) {
    console.error("Error looking for a user:", error);
    return [];
  }
}
