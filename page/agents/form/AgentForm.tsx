import { AppForm, type AppFormHandle } from "@kit/forms/AppForm";
import { DefaultBackOptionComponent } from "@kit/menus/DefaultBackOptionComponent";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { AgentService } from "@page/data/services/AgentService";
import { appHistory } from "@page/state/Routing";
import { useRecordList } from "@page/state/useRecordList";
import type { Ref } from "react";
import { AgentFormFields, type AgentFormFieldsProps } from "./AgentFormFields";
import type { AgentValues } from "./AgentValues";
import { agentValidationSchema } from "./agentValidationSchema";

export interface AgentFormProps extends Omit<AgentFormFieldsProps, "handleDeletion"> {
  ref?: Ref<AppFormHandle>;
  /** Gives true once the values are stored. */
  handleGenerationItemSave: (values: AgentValues) => Promise<boolean>;
  /** The agent being edited. */
  selectedId?: string;
  /** The agent is no more. */
  onDeleted: () => void;
  /** The view to which the row above the form leads back. */
  backTo?: string;
  setDisplayedView?: (view: string) => void;
  sectionTitle?: string;
}

/** The form of one agent, with all its settings. */
export function AgentForm({
  ref,
  handleGenerationItemSave,
  selectedId,
  onDeleted,
  backTo,
  setDisplayedView,
  sectionTitle,
  ...fieldsProps
}: AgentFormProps) {
  const { initialMapValues, workspaceID } = fieldsProps;
  const { remove } = useRecordList("agents");
  const toast = useToast();

  async function handleDeletion() {
    if (!selectedId) return;
    try {
      await AgentService.deleteAgent(selectedId);
      remove(selectedId);
      appHistory.push(`/workspaces/${workspaceID}/settings/roles_settings`);
      onDeleted();
      toast.show("qaDeletionSuccessCaption", { type: "success" });
    } catch (error) {
      console.error("Error deleting the agent:", error);
      toast.show("qaDeletionFailedCaption", { type: "danger" });
    }
  }

  return (
    <>
      {backTo && (
        <DefaultBackOptionComponent
          isClickable
          isBackIconDisplayed
          sectionTitle={`Role : ${sectionTitle ?? ""}`}
          navigateBack={() => setDisplayedView?.(backTo)}
        />
      )}
      <AppForm
        ref={ref}
        initialValues={initialMapValues}
        validationSchema={agentValidationSchema}
        onSubmit={handleGenerationItemSave}
        enableReinitialize
        style={{ flex: 1, minHeight: 0 }}
      >
        <AgentFormFields {...fieldsProps} handleDeletion={handleDeletion} />
      </AppForm>
    </>
  );
}
