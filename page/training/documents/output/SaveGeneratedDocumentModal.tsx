/*
 * Collects a title, topics and two switches, and hands them to the caller, who creates the
 * document. SaveOutputWindow wraps the form in a modal and supplies the workspace's topics; the
 * form itself can also be used without that window. The entries live in one state object until
 * confirm checks them and passes them on. The form closes only after the handler has resolved to
 * true, so after a failure the entries are still there for another try.
 */
import { SettingsSwitch } from "@kit/fields/SettingsSwitch";
import { AppTextInput } from "@kit/fields/text/AppTextInput";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppChoice } from "@kit/windows/AppChoice";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { ActionButton } from "@page/controls/ActionButton";
import { PageModal } from "@page/controls/PageModal";
import { useIsShown } from "@page/controls/useIsShown";
import { useSinglePress } from "@page/controls/useSinglePress";
import type { DocumentTopic } from "@page/documents/DocumentEditor";
import { generateAdaptedTopics } from "@page/documents/topics/generateAdaptedTopics";
import { TopicSelector } from "@page/documents/topics/TopicSelector";
import { isLargeScreen } from "@page/state/appValues";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useState } from "react";

export interface GeneratedDocument {
  documentTitle: string;
  selectedTopics: DocumentTopic[];
  /** Whether the document begins with the user's own text. */
  isInclusionOfPassageRequired: boolean;
  /** Whether the new document is opened. */
  isRedirectRequired: boolean;
}

interface SaveGeneratedDocumentModalProps {
  setIsSaveOutputModalOpen: (isOpen: boolean) => void;
  /** Resolves to whether the document is stored. After a failure it has told the user. */
  handleCreationOfDocumentFromQaOutput: (document: GeneratedDocument) => Promise<boolean>;
  topics: DocumentTopic[];
  /** The field with the names of the topics. */
  topicLabelOption?: "name" | "label";
}

/**
 * Shared as the start value by each form that is opened. It must not be mutated; change copies the
 * held values instead.
 */
const emptyForm: GeneratedDocument = {
  documentTitle: "",
  selectedTopics: [],
  isInclusionOfPassageRequired: true,
  isRedirectRequired: false,
};

/** Asks for the settings with which a generated text is saved as a document. */
export function SaveGeneratedDocumentModal({
  setIsSaveOutputModalOpen,
  handleCreationOfDocumentFromQaOutput,
  topics,
  topicLabelOption = "name",
}: SaveGeneratedDocumentModalProps) {
  const toast = useToast();
  // Read after the wait for the handler, when the form may already be gone.
  const isShown = useIsShown();
  const [form, setForm] = useState(emptyForm);
  // Merges into the latest held state, so two changes in quick succession don't overwrite each
  // other's fields.
  const change = (values: Partial<GeneratedDocument>) => setForm((held) => ({ ...held, ...values }));

  // isSaving disables the confirm button while the handler runs.
  const [confirm, isSaving] = useSinglePress(async () => {
    // Trimming serves only this check: a title of blanks is refused, but " Plan " is passed on
    // with its spaces. The title is checked before the topics, so a form lacking both shows just
    // the first message.
    if (!form.documentTitle.trim()) return void toast.show("Please enter a document title", { type: "danger" });
    if (form.selectedTopics.length === 0) {
      return void toast.show("Please select at least one topic", { type: "danger" });
    }
    try {
      // A result of false needs no toast here, as the handler has already told the user. Only a
      // rejected promise reaches the catch below.
      const isSaved = await handleCreationOfDocumentFromQaOutput(form);
      // Cancel stays usable during saving. Without the check of isShown, a late success could
      // close a window that the user has opened again in the meantime.
      if (isSaved && isShown.current) setIsSaveOutputModalOpen(false);
    } catch (error) {
      console.error("Error saving a generated text:", error);
      toast.show("DocumentCreationFailedCaption", { type: "danger" });
    }
  });

  return (
    <AppChoice
      caption="You are about to save the document generated"
      subCaption="Just a few more details and you are good to go"
      cancelCaption="Click 'Cancel' to abort"
      confirmCaption="Click 'Confirm' to save the document"
      onConfirmButtonPress={confirm}
      onCancelButtonPress={() => setIsSaveOutputModalOpen(false)}
      actionButtonDisabled={isSaving}
      AppChoiceButton={ActionButton}
      wrapperStyle={{ alignSelf: "center", width: "100%", maxWidth: 500 }}
    >
      <AppTextInput
        value={form.documentTitle}
        onChangeText={(documentTitle) => change({ documentTitle })}
        placeholder="documentTitlePlaceholder"
        accessibilityLabel="Title"
      />
      <TopicSelector
        placeholder="Select topics"
        isMandatory
        topics={topics.map((topic) => ({ ...topic, name: topic[topicLabelOption] }))}
        selectedTopics={form.selectedTopics}
        onSelectedTopicsChange={(selectedTopics) => change({ selectedTopics })}
        isTopicUpdateModeEnabled
        showEditIcon={false}
      />
      <SettingsSwitch
        label="Include prompt"
        isTicked={form.isInclusionOfPassageRequired}
        onChange={(isInclusionOfPassageRequired) => change({ isInclusionOfPassageRequired })}
      />
      <SettingsSwitch
        label="Redirect to document"
        isTicked={form.isRedirectRequired}
        onChange={(isRedirectRequired) => change({ isRedirectRequired })}
      />
    </AppChoice>
  );
}

/** The same form in a window, with the workspace's topics. */
export function SaveOutputWindow(form: Omit<SaveGeneratedDocumentModalProps, "topics">) {
  // Only the maximum width depends on the screen: 700 on a large one, otherwise 450.
  const isLarge = useObservable(isLargeScreen);
  const { getWorkspaceEntities } = useAppHelpers();
  return (
    <PageModal
      isModalOpen
      setIsModalOpen={form.setIsSaveOutputModalOpen}
      closeModal={() => form.setIsSaveOutputModalOpen(false)}
      modalTitle="Save output"
      modalStyle={{ width: "95%", maxWidth: isLarge ? 700 : 450, height: 608, maxHeight: "95%", margin: "auto" }}
    >
      <SaveGeneratedDocumentModal {...form} topics={generateAdaptedTopics(getWorkspaceEntities("topic"))} />
    </PageModal>
  );
}
