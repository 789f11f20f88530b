import { ActionLink } from "@kit/buttons/ActionLink";
import { Assets } from "@kit/foundation/Assets";
import { useState } from "react";
import { ActionButton } from "./ActionButton";
import { SmallModal } from "./SmallModal";

export const Actions = () => {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <ActionButton title="Actions" onPress={() => setIsOpen(true)} />
      <SmallModal isModalOpen={isOpen} setIsModalOpen={setIsOpen} modalTitle="Actions" height={300}>
        <ActionLink leftIcon={Assets.icons.trainAI}>Start tuning</ActionLink>
        <ActionLink leftIcon={Assets.icons.download}>Download</ActionLink>
        <ActionLink leftIcon={Assets.icons.document} isClickable={false}>
          Training data
        </ActionLink>
      </SmallModal>
    </>
  );
};
