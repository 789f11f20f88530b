import { Assets } from "@kit/foundation/Assets";
import { AppTextInput } from "@kit/inputs/AppTextInput";
import { ActionButton } from "@page/controls/ActionButton";
import { useState } from "react";
import css from "./WorkspaceMembers.module.css";

interface InviteUsersHeaderProps {
  createBtnLabel?: string;
  createBtnAccLabel?: string;
  handleSearch?: (text: string) => void;
  handleCreation?: () => void;
}

export function InviteUsersHeader({
  createBtnLabel = "Invite users",
  createBtnAccLabel = "createButton",
  handleSearch,
  handleCreation,
}: InviteUsersHeaderProps) {
  const [text, setText] = useState("");
  function search(typed: string) {
    setText(typed);
    handleSearch?.(typed);
  }
  return (
    <header className={css.header}>
      <AppTextInput
        value={text}
        onChangeText={search}
        placeholder="Search by name..."
        leftIcon={Assets.icons.search}
        wrapperInputStyle={{ flex: "0 1 300px" }}
      />
      <ActionButton
        title={createBtnLabel}
        accessibilityLabel={createBtnAccLabel}
        onPress={() => handleCreation?.()}
        wrapperStyle={{ flexShrink: 0 }}
      />
    </header>
  );
}
