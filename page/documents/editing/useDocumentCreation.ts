import {
  generateInitialEditorValueWithTitle,
  initialEditorValue,
  type QuantumDocument,
} from "@kit/editor/documentValues";
import { getPlainText } from "@kit/editor/getPlainText";
import { useToast } from "@kit/windows/toast/ToastProvider";
import type { TrainingDataDocument } from "@page/data/services/TrainingDataService";
import { appHistory } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";
import type { DocumentEditor, DocumentEditorOptions, DocumentTopic, DocumentType, FolderNode } from "../DocumentEditor";
import { newDocumentStep, useDocumentNavigation } from "../useDocumentNavigation";
import type { EditedHeader } from "./useDocumentHeader";

type NewDocument = Omit<TrainingDataDocument, "id" | "workspaceid">;

const idsOf = (topics: DocumentTopic[] = []) => topics.map(({ id }) => id);

const contentOf = (blocks: QuantumDocument) => ({
  document: JSON.stringify(blocks),
  rawtext: getPlainText(blocks, true, true),
});

/** The ways in which document screens make new documents. */
export function useDocumentCreation(
  options: DocumentEditorOptions,
  header: EditedHeader,
  { value, setValue }: Pick<DocumentEditor, "value" | "setValue">,
  create: DocumentEditor["createAPIRequest"],
) {
  const { documentType, user, workspaceid, route = "mrc_contents", initialValue } = options;
  const { state, dispatch } = useAppStateManager();
  const toast = useToast();
  const navigation = useDocumentNavigation({ route });
  const [isCreating, setIsCreating] = useState(false);
  const startValue = initialValue ?? initialEditorValue;

  /** Opens a document. Those that train answering are at an address of their own. */
  function goToDocument(docID: string) {
    if (route === "rc") appHistory.push(`/workspaces/${state.activeWorkspaceID}/answerer/${docID}`, newDocumentStep);
    else navigation.goToTrainMode({ docID, isNew: true });
  }

  /**
   * Runs the creation of a document. Resolves to undefined after a failure, which the user was told. `goOn` opens the
   * new document, unless the user has gone somewhere else meanwhile.
   */
  async function run<Result>(work: (goOn: (go: () => void) => void) => Promise<Result>): Promise<Result | undefined> {
    const address = location.pathname;
    setIsCreating(true);
    try {
      return await work((go) => {
        if (location.pathname === address) go();
      });
    } catch (error) {
      console.error("Error creating a document:", error);
      toast.show("DocumentCreationFailedCaption", { id: "create document", type: "danger" });
    } finally {
      setIsCreating(false);
    }
  }

  async function post(fields: NewDocument) {
    if (!workspaceid) throw new Error("No workspace is open");
    const answer = await create({ data: [{ workspaceid, userID: user.id, ...fields }] });
    const created = answer?.data?.[0];
    return { answer, created: created?.id === undefined ? undefined : { ...created, id: String(created.id) } };
  }

  async function postOrFail(fields: NewDocument) {
    const { answer, created } = await post(fields);
    if (!created) throw new Error(`The platform has created nothing: ${JSON.stringify(answer)}`);
    return created;
  }

  /** Whether the workspace is still open. Otherwise its new document doesn't belong into the store's lists. */
  const isStillHere = () => state.activeWorkspaceID === workspaceid;
  const tellSuccess = () => toast.show("DocumentCreationCaption", { id: "create document", type: "success" });

  const createDocument = (fromInitial = false, givenValue?: QuantumDocument) =>
    run(async (goOn) => {
      const scope = header.isValidationData ? "validation" : "training";
      const created = await postOrFail({
        ...contentOf(fromInitial ? (givenValue ?? startValue) : value),
        trainingData: {},
        type: documentType,
        topics: idsOf(header.selectedTopics),
        scope: options.documentId ? scope : false,
      });
      if (!isStillHere()) return void tellSuccess();
      goOn(() => {
        if (fromInitial) setValue(startValue);
        goToDocument(created.id);
      });
      const listed = state.trainingData ?? {};
      dispatch("SET_TRAINING_DATA", { ...listed, data: [...(listed.data ?? []), created] });
      tellSuccess();
    });

  const handleCreationOfDocumentFromGnOutput = (
    blocks: QuantumDocument | null | undefined,
    title: string,
    type: DocumentType,
    navigate = true,
    topics?: DocumentTopic[],
  ) =>
    run(async (goOn) => {
      if (!blocks?.length) throw new Error("No content to save");
      const created = await postOrFail({
        ...contentOf([{ type: "title", children: [{ text: title }] }, ...blocks]),
        trainingData: {},
        type,
        title,
        topics: idsOf(topics),
        folderid: type === "readComprehensionContent" ? "mrcRoot" : "qaRoot",
      });
      if (navigate) goOn(() => navigation.goToMrcDocument({ docID: created.id }));
      tellSuccess();
      return created.id;
    });

  const handleNewMRCDocument = (
    fromTitle: boolean,
    parentNode?: FolderNode | null,
    title?: string,
    topics?: DocumentTopic[],
    status = "draft",
    navigate = true,
    defaultFolder = "mrcRoot",
  ) =>
    run(async (goOn) => {
      const titled = title ? generateInitialEditorValueWithTitle(title) : startValue;
      const { answer, created } = await post({
        ...contentOf(fromTitle ? titled : value),
        type: documentType,
        topics: idsOf(topics),
        folderid: parentNode?.data?.droppable ? parentNode.id : defaultFolder,
        title,
        status,
      });
      if (!created) {
        const refusal: unknown = answer;
        toast.show(typeof refusal === "string" ? refusal : "DocumentCreationFailedCaption", {
          id: "create document",
          type: "danger",
        });
        return undefined;
      }
      const { id } = created;
      if (!navigate) return id;
      if (!isStillHere()) return void tellSuccess();
      goOn(() => {
        if (fromTitle) setValue(startValue);
        goToDocument(id);
      });
      const entry = { id, folderid: created.folderid ?? defaultFolder, title: created.title ?? "No title" };
      dispatch("SET_MRC_DOCUMENTS", [...(state.mrcDocuments ?? []), entry]);
      tellSuccess();
      return id;
    });

  return {
    isCreating,
    createDocument,
    handleCreationOfDocumentFromGnOutput,
    handleNewMRCDocument,
    goToParser: navigation.goToParser,
  };
}
