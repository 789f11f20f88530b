/*
 * Asks for a name and, for a new document, also for topics and whether to publish. The action
 * string decides which fields appear and which of three save functions gets the name. AppForm
 * holds the name, while topics and the switch are local state, so submit checks the topics itself.
 * The form reports that it is done only after a save has succeeded.
 */
import { SettingsSwitch } from "@kit/fields/SettingsSwitch";
import { AppForm } from "@kit/forms/AppForm";
import { AppFormFooter } from "@kit/forms/AppFormFooter";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { useFormCell } from "@kit/forms/formState";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { ThemedSubmitButton } from "@page/controls/ThemedSubmitButton";
import type { DocumentTopic } from "@page/documents/DocumentEditor";
import { TopicSelector } from "@page/documents/topics/TopicSelector";
import { useState } from "react";
import { object, string } from "yup";
import type { PickedNode, Target } from "./useHubSelection";

export interface NodeFormProps {
  action: string;
  target: Target;
  topics: DocumentTopic[];
  /**
   * These three resolve to whether they have succeeded. After a failure they have told the user, and the form stays
   * open.
   */
  SaveFolder: (name: string, isEdit: boolean, target: Target) => Promise<boolean>;
  editDocumentTitle: (name: string, node: PickedNode) => Promise<boolean>;
  createDocument: (name: string, topics: DocumentTopic[], status: string, target: Target) => Promise<boolean>;
  isPDFUploadInProgress: boolean;
  onDone: () => void;
}

/**
 * Trimming comes before the check, so a name of three spaces becomes empty and is refused as
 * missing.
 */
const schema = object({ name: string().trim().required().label("Name") });

/** The form for the name of a folder or document, new or existing. */
export function NodeForm({ action, target, topics, isPDFUploadInProgress, onDone, ...actions }: NodeFormProps) {
  const toast = useToast();
  const [selectedTopics, setSelectedTopics] = useState<DocumentTopic[]>([]);
  const [publishOnUpload, setPublishOnUpload] = useState(true);
  // The mode is read from parts of the action's name. "EDIT_PDF" contains "EDIT" but not "FOLDER",
  // so it edits a title and is labelled "Document". A new action must fit this pattern.
  const isEdit = action.includes("EDIT");
  const isNewDocument = action === "NEW_DOCUMENT";
  const prefix = action.includes("FOLDER") ? "Folder" : "Document";

  // Folders come first because one function both creates and renames them. Only documents have
  // separate functions for the two.
  function save(name: string) {
    if (prefix === "Folder") return actions.SaveFolder(name, isEdit, target);
    // Without a picked node the result is falsy, which submit treats like a failed save: the form
    // stays open.
    if (isEdit) return target.node && actions.editDocumentTitle(name, target.node);
    return actions.createDocument(name, selectedTopics, publishOnUpload ? "published" : "draft", target);
  }

  async function submit({ name }: { name: string }) {
    // The schema knows only the name, so a missing topic has to be caught here. Returning early
    // keeps the form open with what was entered.
    if (isNewDocument && selectedTopics.length === 0) {
      return void toast.show("Please select at least one topic", { type: "danger" });
    }
    if (await save(name.trim())) onDone();
  }

  // Editing starts with the node's present name. For a new node `isEdit` is false, so the name
  // starts as an empty string.
  return (
    <AppForm
      initialValues={{ name: (isEdit && target.node?.data?.name) || "" }}
      validationSchema={schema}
      onSubmit={submit}
    >
      <NameField label={`${prefix} name`} />
      {isNewDocument && (
        <>
          <TopicSelector
            topics={topics}
            selectedTopics={selectedTopics}
            onSelectedTopicsChange={setSelectedTopics}
            isMandatory
            isTopicUpdateModeEnabled
            showEditIcon={false}
            showAddNew
            wrapperStyle={{ marginBottom: 10 }}
          />
          <SettingsSwitch label="Publish on creation" isTicked={publishOnUpload} onChange={setPublishOnUpload} />
        </>
      )}
      <AppFormFooter>
        <ThemedSubmitButton title="Save" isEnabledOnFilled={!isEdit} isDisabled={isPDFUploadInProgress} />
      </AppFormFooter>
    </AppForm>
  );
}

/**
 * A component of its own, so that `useFormCell` is called beneath AppForm and not in NodeForm,
 * which renders that form.
 */
function NameField({ label }: { label: string }) {
  // Gives a function, not the state itself. Calling it at the key press reads the form as it is
  // then, and an unchanged name isn't submitted.
  const form = useFormCell();
  return (
    <AppFormField
      name="name"
      label={label}
      placeholder={label}
      showTextInputLabel
      isMandatory
      autoFocus
      // Enter calls this.
      onTagAdded={() => form().dirty && void form().submitForm()}
    />
  );
}
