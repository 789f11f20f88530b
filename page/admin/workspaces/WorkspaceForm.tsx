import { AppForm } from "@kit/forms/AppForm";
import { AppFormFooter } from "@kit/forms/AppFormFooter";
import { AppActivityIndicator } from "@kit/foundation/AppActivityIndicator";
import { ThemedSubmitButton } from "@page/controls/ThemedSubmitButton";
import type { AnyObjectSchema } from "yup";
import { RemovalButton } from "../RemovalButton";
import css from "./WorkspaceForm.module.css";
import { WorkspaceFormFields } from "./WorkspaceFormFields";
import type { WorkspaceFormValues } from "./WorkspaceFormValues";

/** The content of the modal: the form of a new or an existing workspace, or the question before a deletion. */
export type ModalContentKey = "NEW" | "UPDATE" | "DELETE";

export interface WorkspaceFormProps {
  modalContentKey: ModalContentKey;
  setModalContentKey?(key: ModalContentKey): void;
  setIsModalOpen?(isOpen: boolean): void;
  initialValues: WorkspaceFormValues;
  formValidationSchema: AnyObjectSchema;
  /** Called with values that have passed the checks. */
  handleFormSubmit?(values: WorkspaceFormValues, changed: boolean): unknown;
  /** Called at each press of "Save", even when the form then finds errors. */
  onSubmit?(): void;
  onValuesChange(values: WorkspaceFormValues): void;
  workspaceMutationInProgress?: boolean;
}

export function WorkspaceForm({
  modalContentKey,
  setModalContentKey,
  setIsModalOpen,
  initialValues,
  formValidationSchema,
  handleFormSubmit,
  onSubmit,
  onValuesChange,
  workspaceMutationInProgress = false,
}: WorkspaceFormProps) {
  return (
    <AppForm
      initialValues={initialValues}
      enableReinitialize
      validationSchema={formValidationSchema}
      onSubmit={(values, changed) => handleFormSubmit?.(values, changed)}
      onValuesChange={onValuesChange}
      isSentByEnter={modalContentKey === "NEW"}
      style={{ alignSelf: "center", gap: 10, width: "100%", minHeight: 330 }}
    >
      <WorkspaceFormFields modalContentKey={modalContentKey} />
      <AppFormFooter>
        <AppActivityIndicator visible={workspaceMutationInProgress} size={20} />
        <ThemedSubmitButton
          title="Save"
          isDisabled={workspaceMutationInProgress}
          forceEnabled={!workspaceMutationInProgress}
          onSubmit={onSubmit}
        />
      </AppFormFooter>
      {modalContentKey !== "NEW" && (
        <div className={css.deletion}>
          <RemovalButton
            title="Delete"
            isDisabled={workspaceMutationInProgress}
            onPress={() => {
              setModalContentKey?.("DELETE");
              setIsModalOpen?.(true);
            }}
          />
        </div>
      )}
    </AppForm>
  );
}
