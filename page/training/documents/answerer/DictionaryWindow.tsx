import { useToast } from "@kit/windows/toast/ToastProvider";
import { PageModal } from "@page/controls/PageModal";
import { DictionaryItemForm } from "@page/documents/forms/DictionaryItemForm";
import { useState } from "react";

interface DictionaryWindowProps {
  sourceText: string;
  onClose: () => void;
}

/** Adds the translation of a word from the passage to the workspace's dictionary. */
export function DictionaryWindow({ sourceText, onClose }: DictionaryWindowProps) {
  const toast = useToast();
  const [initialMapValues] = useState({
    sourceLanguage: "en",
    targetLanguage: "it",
    sourceText,
    targetText: "",
    description: "",
    pos: "",
  });
  return (
    <PageModal
      isModalOpen
      setIsModalOpen={onClose}
      closeModal={onClose}
      modalTitle="dictorionaryCreationTitle"
      modalStyle={{ width: "95%", maxWidth: 450, height: 500 }}
    >
      <DictionaryItemForm
        initialMapValues={initialMapValues}
        onMappingCreated={(outcome) => {
          if (outcome !== "success") return void toast.show("mappingCreationFailedCaption", { type: "danger" });
          toast.show("mappingCreationSuccessCaption", { type: "success" });
          onClose();
        }}
      />
    </PageModal>
  );
}
