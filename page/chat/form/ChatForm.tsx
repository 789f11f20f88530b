import { AppForm, type AppFormHandle } from "@kit/forms/AppForm";
import { AppFormFooter } from "@kit/forms/AppFormFooter";
import { AppFormDropDown } from "@kit/forms/fields/AppFormDropDown";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { AppFormSwitch } from "@kit/forms/fields/AppFormSwitch";
import { AppText } from "@kit/text/AppText";
import { ThemedSubmitButton } from "@page/controls/ThemedSubmitButton";
import { initialAppState, type KnowledgeDocument, type StoredChat } from "@page/state/AppState";
import { upperCaseFirstLetter } from "@page/state/letterCase";
import { useHistory } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { type Ref, useMemo, useState } from "react";
import { type AgentChoices, chatAgents, choicesOf, firstChoices } from "./agentChoices";
import { ChannelFields } from "./ChannelFields";
import {
  type ChatFormValues,
  chatFormSchema,
  newChatValues,
  noSelection,
  storedValues,
  submittedValues,
} from "./ChatFormValues";
import { useAgentLinks } from "./useAgentLinks";

export interface ChatFormProps {
  ref?: Ref<AppFormHandle>;
  treeViewActionContext?: "NEW_CHAT" | "EDIT_CHAT" | (string & {});
  /** The entry that is selected in the chats tree. */
  selectedNode?: { data?: unknown } | null;
  /** The documents that agents have learnt. */
  documents?: readonly KnowledgeDocument[];
  /** `chat` is the edited chat as it was when the form was opened. */
  handleFormSubmit: (values: ChatFormValues, chat?: StoredChat) => void;
  /** The chat is being saved. */
  creationofNewDocumentInProgress?: boolean;
}

const visibilities = ["incognito", "private", "public"].map((value) => ({ value, label: upperCaseFirstLetter(value) }));

/** The form of a new chat, or of the selected one. It starts anew each time it is shown. */
export function ChatForm({
  ref,
  treeViewActionContext,
  selectedNode,
  documents = [],
  handleFormSubmit,
  creationofNewDocumentInProgress = false,
}: ChatFormProps) {
  const { agents, languagesConfig, embeddedMrcDocuments } = useAppStateManager().state;
  const { getActiveWorkspace, getAgent } = useAppHelpers();
  const history = useHistory();
  const workspace = getActiveWorkspace();
  const { defaultAgent, listed } = chatAgents(agents, workspace);

  const [chat] = useState(treeViewActionContext === "EDIT_CHAT" ? (selectedNode?.data as StoredChat) : undefined);
  const [stored] = useState(chat && storedValues(chat));

  const [chosenId, setChosenId] = useState(chat?.primaryRole ?? undefined);
  const [chosenChoices, setChosenChoices] = useState<AgentChoices>();
  const choices = chosenChoices ?? firstChoices(defaultAgent, chat, getAgent(chat?.primaryRole));
  const links = useAgentLinks(chosenId === noSelection ? null : getAgent(chosenId));
  const schema = useMemo(() => chatFormSchema(links, stored), [links, stored]);

  function choose(agentId: string) {
    const agent = getAgent(agentId);
    setChosenId(agentId);
    if (agent) setChosenChoices(choicesOf(agent, choices));
  }

  return (
    <AppForm
      ref={ref}
      initialValues={stored ?? newChatValues(workspace, defaultAgent)}
      validationSchema={schema}
      onSubmit={(values) => handleFormSubmit(submittedValues(values, links, stored), chat)}
    >
      {!chat && (
        <AppFormDropDown
          name="primaryRole"
          label="Agent"
          showTextInputLabel
          isMandatory
          items={[{ id: noSelection, label: "None" }, ...listed]}
          propertyValue="id"
          isElevated={false}
          _onValueChange={choose}
          // Set as soon as the agents are loaded, which may be after the form was opened.
          forcedValue={chosenId ? undefined : defaultAgent?.id}
        />
      )}
      <AppFormField name="name" label="Chat name" showTextInputLabel />
      <AppFormField name="description" label="Description" showTextInputLabel multiline numberOfLines={3} />
      <AppFormDropDown
        name="visibility"
        label="Chat visibility"
        showTextInputLabel
        items={visibilities}
        // Chats of the widget and of jobs have a visibility that nobody can choose.
        placeholder={upperCaseFirstLetter(chat?.visibility ?? "")}
        enabled={!choices.isVisibilityLocked}
        isElevated={false}
      />
      {chat?.visibility === "widget" && (
        <AppFormSwitch name="handedOffToHuman" label="Handed-off to human" showTextInputLabel displayIsTicked />
      )}
      {choices.hasLanguage && Boolean(languagesConfig?.length) && (
        <AppFormDropDown
          name="language"
          label="Language"
          showTextInputLabel
          items={[{ id: "def", name: "Auto-detect" }, ...(languagesConfig ?? [])]}
          propertyLabel="name"
          propertyValue="id"
          enabled={!chat}
          isElevated={false}
        />
      )}
      {!chat && choices.knowledgeTopics && (
        <KnowledgeField
          documents={withTopics(documents, choices.knowledgeTopics)}
          // The store holds its initial empty list until the documents are read.
          isListRead={embeddedMrcDocuments !== initialAppState.embeddedMrcDocuments}
          onOpenHub={() => history.push(`/workspaces/${workspace?.id}/mrc_contents`)}
        />
      )}
      {links.takesCustomer && (
        <AppFormField
          name="customerId"
          label="Customer id"
          showTextInputLabel
          placeholder="The id of the customer to be linked to the chat"
          editable={!chat}
        />
      )}
      {links.takesCase && (
        <AppFormField
          name="caseId"
          label="Case id"
          showTextInputLabel
          placeholder="The id of the case to be linked to the chat"
          editable={!chat}
        />
      )}
      <ChannelFields links={links} stored={stored} />
      <AppFormFooter>
        <ThemedSubmitButton title="Save" isEnabledOnFilled isDisabled={creationofNewDocumentInProgress} />
      </AppFormFooter>
    </AppForm>
  );
}

const withTopics = (documents: readonly KnowledgeDocument[], topicIds: string[]) =>
  topicIds.length > 0 ? documents.filter(({ topics }) => topics?.some((id) => topicIds.includes(id))) : documents;

interface KnowledgeFieldProps {
  documents: readonly KnowledgeDocument[];
  isListRead: boolean;
  onOpenHub: () => void;
}

function KnowledgeField({ documents, isListRead, onOpenHub }: KnowledgeFieldProps) {
  if (documents.length === 0 && isListRead) {
    return (
      <AppText isClickable fontWeight="bold" onPress={onOpenHub} wrapperStyle={{ margin: 10 }}>
        No documents available yet. Upload your documents and check the learning status in Knowledge hub.
      </AppText>
    );
  }
  return (
    <AppFormDropDown
      name="documentId"
      label="Knowledge"
      showTextInputLabel
      items={[
        { id: noSelection, title: "All documents (default)" },
        ...documents.map(({ id, title }) => ({ id: String(id), title })),
      ]}
      propertyLabel="title"
      propertyValue="id"
      isElevated={false}
    />
  );
}
