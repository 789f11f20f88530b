import { AppProvider } from "@kit/foundation/appState";
import type { Agent } from "@page/data/model/agents";
import { type AppState, initialAppState } from "@page/state/AppState";
import { ChatForm, type ChatFormProps } from "./ChatForm";

const state: AppState = {
  ...initialAppState,
  agents: [
    { id: "1", label: "Contract reviewer", mode: "retriever" },
    { id: "2", label: "Data analyst", mode: "coder" },
  ] as Agent[],
  languagesConfig: [
    { id: "en", name: "English" },
    { id: "it", name: "Italian" },
  ],
};
const documents = [{ id: 1, title: "Halden Freight 2026" }];

const show = (props: Partial<ChatFormProps>) => () => (
  <AppProvider initialState={state} appReducer={(held) => held}>
    <div style={{ maxWidth: 600 }}>
      <ChatForm treeViewActionContext="NEW_CHAT" documents={documents} handleFormSubmit={console.log} {...props} />
    </div>
  </AppProvider>
);

export const NewChat = show({});
export const WithoutDocuments = show({ documents: [] });
export const Saving = show({ creationofNewDocumentInProgress: true });
export const EditedPublicChat = show({
  treeViewActionContext: "EDIT_CHAT",
  selectedNode: { data: { id: "c", name: "Supplier terms", visibility: "public", language: "it" } },
});
export const EditedWidgetChat = show({
  treeViewActionContext: "EDIT_CHAT",
  selectedNode: { data: { id: "c", name: "Broken tent pole", visibility: "widget", handedOffToHuman: true } },
});
