import { useState } from "react";
import { ActionButton } from "./ActionButton";
import { ChoiceModal } from "./ChoiceModal";

export const DeleteDomain = () => {
  const [isShown, setIsShown] = useState(false);
  return (
    <>
      <ActionButton title="Delete" isDeletion onPress={() => setIsShown(true)} />
      <ChoiceModal
        showChoice={isShown}
        setShowChoice={setIsShown}
        caption="siteItemCancelCaption"
        subCaption="siteItemCancelSubCaption"
        confirmCaption="siteItemDeleteConfirmation"
        cancelCaption="siteItemCancelConfirmation"
        onConfirmButtonPress={() => setIsShown(false)}
        onCancelButtonPress={() => setIsShown(false)}
      />
    </>
  );
};
