import { Assets } from "@kit/foundation/Assets";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { AppPagination } from "@kit/records/AppPagination";
import { StatusDotLabel } from "@kit/records/StatusDotLabel";
import { AppTable, type TableHeader } from "@kit/records/table/AppTable";
import { AppText } from "@kit/text/AppText";
import { AppLoader } from "@kit/waiting/AppLoader";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { AppChoice } from "@kit/windows/AppChoice";
import { ActionButton } from "@page/controls/ActionButton";
import { ControlStyles } from "@page/controls/ControlStyles";
import { PageModal } from "@page/controls/PageModal";
import { UploadPanel } from "@page/documents/import/UploadPanel";
import { isLargeScreen } from "@page/state/appValues";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useState } from "react";
import type { buildDocumentRows } from "./buildDocumentRows";
import { type DocumentKind, documentKinds } from "./documentKinds";
import { ImportTrainingDataForm, type ImportValues } from "./ImportTrainingDataForm";
import { TrainingDataTypeTabs } from "./TrainingDataTypeTabs";
import type { useDocumentsList } from "./useDocumentsList";
import type { useTrainingDataImport } from "./useTrainingDataImport";

type Row = ReturnType<typeof buildDocumentRows>[number];

interface TrainingDocumentsViewProps {
  selectedTab: DocumentKind;
  handleTabChange: (tab: DocumentKind) => void;
  rows: Row[];
  list: ReturnType<typeof useDocumentsList>;
  /** The list is being loaded or a document deleted. */
  isBusy: boolean;
  handleDocumentSelection: (rowId: string) => void;
  handleDocumentDeletion: (rowId: string) => void;
  handleDocumentCreation: () => void;
  isCreationEnabled: boolean;
  dataImport: ReturnType<typeof useTrainingDataImport>;
}

const wideHeaders: TableHeader[] = [
  { title: "ID", width: 0.05, isSecondary: true },
  { title: "Title", width: 0.1 },
  { title: "Document", width: 0.5, isSecondary: true },
  { title: "Topics", width: 0.2, isSecondary: true },
  { title: "Type", width: 0.1, isSecondary: true },
  { title: "Actions", width: 0.00001 },
];
const narrowHeaders: TableHeader[] = [
  { title: "ID", width: 0.2, isSecondary: true, onPhone: "secondLine" },
  { title: "Title", width: 0.4 },
  { title: "Actions", width: 0.00001 },
];
const firstImport: ImportValues = { importType: "TOPIC", fileType: "TXT" };

/** The list of training documents, with the modals that delete and import them. */
export function TrainingDocumentsView({ list, dataImport, ...props }: TrainingDocumentsViewProps) {
  const { getWorkspaceEntities, generateAdaptedTopics } = useAppHelpers();
  const isLarge = useObservable(isLargeScreen);
  const [isWizardOpen, setIsWizardOpen] = useState(false);
  const [rowToDelete, setRowToDelete] = useState<Row>();
  const { importer } = dataImport;
  const { filter, changeFilter } = list;
  const closeQuestion = () => setRowToDelete(undefined);

  const content = () => {
    if (props.isBusy) return <AppLoader visible caption="Loading documents..." style={{ minHeight: 250 }} />;
    if (list.documents.length === 0) {
      const hasFailed = list.progress === "failed";
      return (
        <AppPlaceholderView
          icon={Assets.icons.orbit}
          mainCaption="EmptyPlaceholder"
          subCaption={hasFailed ? "The documents could not be loaded. Press here to try again." : "DocumentsSubCaption"}
          isClickable={hasFailed}
          onPress={() => list.reload()}
          wrapperStyle={{ flex: 1, minHeight: 250 }}
        />
      );
    }
    return (
      <AppTable
        headers={isLarge ? wideHeaders : narrowHeaders}
        items={props.rows}
        handleDocumentSelection={({ id }) => props.handleDocumentSelection(id)}
        handleDocumentDeletion={setRowToDelete}
        style={{ maxHeight: "max(180px, 100vh - 240px)" }}
      />
    );
  };

  return (
    <AppBaseScreen contentContainerStyle={{ flex: "1 0 auto", padding: "var(--space_s) var(--space_m) 0" }}>
      <TrainingDataTypeTabs
        tabs={documentKinds}
        selectedTab={props.selectedTab}
        handleTabChange={props.handleTabChange}
        actions={
          <>
            <ActionButton
              {...ControlStyles.minifiedButtonStyle}
              title="Import data"
              accessibilityLabel="importButton"
              isSecondary
              isDisabled={!dataImport.isImportEnabled}
              onPress={() => setIsWizardOpen(true)}
            />
            <ActionButton
              {...ControlStyles.minifiedButtonStyle}
              title="Create new doc"
              accessibilityLabel="createNewDOC"
              isDisabled={!props.isCreationEnabled}
              onPress={props.handleDocumentCreation}
            />
            {dataImport.isImportInProgress && (
              <StatusDotLabel label="Training data import in progress" color="orange" dotValue={1} />
            )}
            {dataImport.abortImport && (
              <AppText
                isClickable
                color="var(--red)"
                leftIcon={Assets.icons.close}
                iconSize={14}
                onPress={() => void dataImport.abortImport?.()}
              >
                Abort import
              </AppText>
            )}
          </>
        }
        documentIdString={filter.documentIdString}
        handleChangeDocumentIdString={(documentIdString) => changeFilter({ documentIdString })}
        isValidationOnly={filter.isValidationOnly}
        handleValidationOnly={(isValidationOnly) => changeFilter({ isValidationOnly })}
        selectedItems={filter.selectedItems}
        onItemPress={(selectedItems) => changeFilter({ selectedItems })}
      >
        {content()}
        {!props.isBusy && list.totalResults > 0 && (
          <AppPagination
            totalCount={list.totalResults}
            pageSize={100}
            currentPage={list.currentPage}
            onPageChange={list.handlePageChange}
            wrapperStyle={{ justifyContent: "end", padding: "5px 0" }}
          />
        )}
      </TrainingDataTypeTabs>

      <PageModal
        isModalOpen={isWizardOpen}
        setIsModalOpen={setIsWizardOpen}
        closeModal={() => setIsWizardOpen(false)}
        modalTitle="Import wizard"
        modalStyle={{ width: "95%", maxWidth: 500, height: "auto", minHeight: 280 }}
      >
        {isWizardOpen && (
          <ImportTrainingDataForm
            initialFormValues={firstImport}
            handleFormSubmit={(values) => {
              setIsWizardOpen(false);
              dataImport.chooseFiles(values);
            }}
          />
        )}
      </PageModal>
      <PageModal
        isModalOpen={rowToDelete !== undefined}
        setIsModalOpen={closeQuestion}
        closeModal={closeQuestion}
        modalTitle="Delete document"
        modalStyle={{ width: "95%", maxWidth: 500, height: "auto", minHeight: 280 }}
      >
        <AppChoice
          caption="documentDeleteCaption"
          subCaption="documentDeleteSubCaption"
          confirmCaption="documentDeleteConfirmCaption"
          cancelCaption="documentDeleteCancelCaption"
          onConfirmButtonPress={() => {
            closeQuestion();
            if (rowToDelete) props.handleDocumentDeletion(rowToDelete.id);
          }}
          onCancelButtonPress={closeQuestion}
          AppChoiceButton={ActionButton}
          wrapperStyle={{ alignSelf: "center" }}
        >
          <AppText preventTranslation fontWeight="bold" numberOfLines={2} style={{ marginTop: 10 }}>
            {rowToDelete?.title}
          </AppText>
        </AppChoice>
      </PageModal>
      <PageModal
        isModalOpen={dataImport.isUploadOpen}
        setIsModalOpen={dataImport.showUpload}
        closeModal={() => dataImport.isUploadOpen && dataImport.showUpload(false)}
        isCloseButtonVisible={!importer.isFileUploadInProgress}
        modalTitle="Import training data"
        modalStyle={{ width: "95%", maxWidth: 640, height: "auto", maxHeight: "95%" }}
        modalInnerContentStyle={{ padding: "10px 20px 0" }}
      >
        <UploadPanel
          files={importer.filePath}
          batchUploadStatus={importer.batchUploadStatus}
          failedFiles={importer.failedFiles}
          isUploading={importer.isFileUploadInProgress}
          topics={generateAdaptedTopics(getWorkspaceEntities("topic"))}
          selectedTopics={generateAdaptedTopics(dataImport.topics)}
          onSelectedTopicsChange={dataImport.setTopics}
          onUpload={dataImport.upload}
        />
      </PageModal>
    </AppBaseScreen>
  );
}
