import { AppChoice } from "@kit/windows/AppChoice";
import { ActionButton } from "@page/controls/ActionButton";
import { mapKeysToNames } from "@page/state/trainingKinds";
import type { JobKind } from "./jobKinds";

interface RevertToBaseModelModalProps {
  selectedTab: JobKind;
  handleBaseModelInitiation: () => void;
  /** Called with false to close the modal. */
  setIsTrainingInitiationModalOpen: (isOpen: boolean) => void;
}

/** Asks before the workspace returns to the model that it had before any training. */
export function RevertToBaseModelModal({
  selectedTab,
  handleBaseModelInitiation,
  setIsTrainingInitiationModalOpen,
}: RevertToBaseModelModalProps) {
  const close = () => setIsTrainingInitiationModalOpen(false);
  return (
    <AppChoice
      caption={`You are about to go back to the ${mapKeysToNames(selectedTab.key)} base model`}
      subCaption="The process will bring back the base model to the selected workspace without deleting the training data nor the models that have been generated"
      confirmCaption="Click 'Confirm' to start the process"
      cancelCaption="Click 'Cancel' to abort"
      onConfirmButtonPress={() => {
        handleBaseModelInitiation();
        close();
      }}
      onCancelButtonPress={close}
      AppChoiceButton={ActionButton}
      wrapperStyle={{ alignSelf: "center", maxWidth: 600 }}
    />
  );
}
