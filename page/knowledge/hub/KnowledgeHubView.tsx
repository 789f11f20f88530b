import { Assets } from "@kit/foundation/Assets";
import { useSteadyRecord } from "@kit/foundation/useSteadyRecord";
import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { AppLoader } from "@kit/waiting/AppLoader";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { DelayedRender } from "@kit/waiting/DelayedRender";
import { PageModal } from "@page/controls/PageModal";
import { documentExtensionOf } from "@page/documents/import/externalPath";
import { useEffect, useState } from "react";
import { ImportedFileViewer, type ImportedFileViewerProps } from "../viewers/ImportedFileViewer";
import { PdfDocumentViewer } from "../viewers/PdfDocumentViewer";
import { DocumentHeader, type DocumentHeaderProps } from "./DocumentHeader";
import { EditableDocument, type EditableDocumentProps } from "./EditableDocument";
import { type ExtractionGuidelines, ExtractionGuidelinesForm } from "./ExtractionGuidelinesForm";
import { FindDocumentsModal, type FindDocumentsModalProps } from "./FindDocumentsModal";
import { HubTour } from "./HubTour";
import { HubTree, type HubTreeProps } from "./HubTree";
import css from "./KnowledgeHubView.module.css";
import { StoredChunksWindow, type StoredChunksWindowProps } from "./StoredChunksWindow";
import { TreeDialog, type TreeDialogProps } from "./TreeDialog";

export interface KnowledgeHubViewProps
  extends Omit<DocumentHeaderProps, "documentId" | "onOpenGuidelines" | "onOpenChunks">,
    Omit<EditableDocumentProps, "documentId"> {
  documentId?: string;
  /** The open document is still being loaded, created or deleted. */
  isLoading: boolean;
  isDocumentValid: boolean;
  /** The platform has no document with the id in the address. */
  isDocumentMissing: boolean;
  tree: Omit<HubTreeProps, "onSearch">;
  dialog: TreeDialogProps;
  onPDFDocumentLoad: (pageCount?: number) => void;
  handleImagesExtraction: (values: ExtractionGuidelines) => unknown;
  fetchEmbeddingsByDocument: () => void;
  embeddingsByDocumentResult: StoredChunksWindowProps["embeddingsByDocumentResult"];
  search: Omit<FindDocumentsModalProps, "isModalOpen" | "setIsModalOpen">;
}

/** The tree of the workspace's documents on the left, and the open document beside it. */
export function KnowledgeHubView({ documentId, document, externalPath, ...props }: KnowledgeHubViewProps) {
  const [openWindow, setOpenWindow] = useState<"search" | "chunks" | "guidelines">();
  // Escape is reported by all windows, also by closed ones. These must not close the one that is open.
  const close = (name: typeof openWindow) => setOpenWindow((held) => (held === name ? undefined : held));
  const closeGuidelines = () => close("guidelines");
  const { _coreTreeViewData, ...treeProps } = props.tree;
  const steadyTreeProps = useSteadyRecord({ ...treeProps, onSearch: () => setOpenWindow("search") });

  function openChunks() {
    setOpenWindow("chunks");
    props.fetchEmbeddingsByDocument();
  }

  return (
    <AppBaseScreen isScrollable={false}>
      <HubTour />
      <div className={css.hub}>
        <HubTree _coreTreeViewData={_coreTreeViewData} {...steadyTreeProps} />
        <section className={`document_section ${css.document}`}>
          {props.tree.isPDFUploadInProgress ? (
            <AppLoader caption="Loading document" />
          ) : props.isLoading ? (
            <LoadingDocument />
          ) : documentId && props.isDocumentValid ? (
            <>
              <DocumentHeader
                documentId={documentId}
                document={document}
                topics={props.topics}
                externalPath={externalPath}
                embeddingStatus={props.embeddingStatus}
                embeddingProgress={props.embeddingProgress}
                isExtractImagesAllowed={props.isExtractImagesAllowed}
                onOpenGuidelines={() => setOpenWindow("guidelines")}
                onOpenChunks={openChunks}
              />
              {externalPath ? (
                <StoredFile
                  key={documentId}
                  path={externalPath}
                  documentId={documentId}
                  isPDFLoaded={document.isPDFLoaded}
                  onPDFDocumentLoad={props.onPDFDocumentLoad}
                />
              ) : (
                <EditableDocument
                  key={documentId}
                  documentId={documentId}
                  workspaceid={props.workspaceid}
                  document={document}
                  handleEditorError={props.handleEditorError}
                  agcEnabled={props.agcEnabled}
                />
              )}
            </>
          ) : (
            <NoDocument key={documentId} isMissing={props.isDocumentMissing} />
          )}
        </section>
      </div>
      <TreeDialog {...props.dialog} />
      <StoredChunksWindow
        isOpen={openWindow === "chunks"}
        onClose={() => close("chunks")}
        embeddingsByDocumentResult={props.embeddingsByDocumentResult}
      />
      <PageModal
        isModalOpen={openWindow === "guidelines"}
        setIsModalOpen={closeGuidelines}
        closeModal={closeGuidelines}
        modalTitle="Image extraction"
        modalStyle={{ height: "fit-content", maxHeight: "95%", maxWidth: 700 }}
        modalInnerContentStyle={{ padding: "10px 20px 0" }}
      >
        {openWindow === "guidelines" && (
          <ExtractionGuidelinesForm
            initialValues={{ documentImgRetrievalInstructions: document.documentImgRetrievalInstructions ?? "" }}
            handleFormSubmit={props.handleImagesExtraction}
          />
        )}
      </PageModal>
      <FindDocumentsModal
        {...props.search}
        isModalOpen={openWindow === "search"}
        setIsModalOpen={(isOpen) => (isOpen ? setOpenWindow("search") : close("search"))}
      />
    </AppBaseScreen>
  );
}

interface StoredFileProps extends ImportedFileViewerProps {
  onPDFDocumentLoad: (pageCount?: number) => void;
}

const StoredFile = ({ path, onPDFDocumentLoad, ...props }: StoredFileProps) =>
  documentExtensionOf(path).toLowerCase() === "pdf" ? (
    <PdfDocumentViewer path={path} onPDFDocumentLoad={onPDFDocumentLoad} />
  ) : (
    <ImportedFileViewer path={path} onPDFDocumentLoad={() => onPDFDocumentLoad()} {...props} />
  );

const patienceMs = 10_000;

function LoadingDocument() {
  const [isSlow, setIsSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsSlow(true), patienceMs);
    return () => clearTimeout(timer);
  }, []);
  return <AppLoader caption={isSlow ? "Your document takes longer than usual" : "Loading document"} />;
}

const missingDelayMs = 3000;

function NoDocument({ isMissing }: { isMissing: boolean }) {
  const name = isMissing ? "DocumentDoesNotExist" : "SelectDocument";
  const placeholder = (
    <AppPlaceholderView
      icon={Assets.icons.orbit}
      size={30}
      mainCaption={`${name}Caption`}
      subCaption={`${name}SubCaption`}
      wrapperStyle={{ width: 300, height: 200, margin: "auto" }}
    />
  );
  // The platform may still be storing a new document whose address was opened, so the text comes with a delay.
  return isMissing ? <DelayedRender delay={missingDelayMs}>{placeholder}</DelayedRender> : placeholder;
}
