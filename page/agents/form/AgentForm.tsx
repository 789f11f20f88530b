import { AppForm, type AppFormHandle } from "@kit/forms/AppForm";
import { DefaultBackOptionComponent } from "@kit/menus/DefaultBackOptionComponent";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useIsShown } from "@page/controls/useIsShown";
import { AgentService } from "@page/data/services/AgentService";
import { useRecordList } from "@page/state/useRecordList";
import type { Ref } from "react";
import { AgentFormFields, type AgentFormFieldsProps } from "./AgentFormFields";
import type { AgentValues } from "./AgentValues";
import { agentValidationSchema } from "./agentValidationSchema";

export interface AgentFormProps extends Omit<AgentFormFieldsProps, "handleDeletion"> {
  ref?: Ref<AppFormHandle>;
  /** Resolves to true when the values are stored. */
  handleGenerationItemSave: (values: AgentValues) => Promise<boolean>;
  /** The agent being edited. */
  selectedId?: string;
  /** Called when the agent was deleted, but only while its form is still shown. */
  onDeleted: () => void;
  /** The view that the back row above the form opens. */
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
  const { remove } = useRecordList("agents");
  const toast = useToast();
  const isShown = useIsShown();

  async function handleDeletion() {
    if (!selectedId) return;
    try {
      await AgentService.deleteAgent(selectedId);
      remove(selectedId);
      toast.show("qaDeletionSuccessCaption", { type: "success" });
      if (isShown.current) onDeleted();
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
        initialValues={fieldsProps.initialMapValues}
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
