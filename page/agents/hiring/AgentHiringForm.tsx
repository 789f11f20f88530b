import { AppForm } from "@kit/forms/AppForm";
import { AppText } from "@kit/text/AppText";
import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useIsShown } from "@page/controls/useIsShown";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";
import { object, string } from "yup";
import { useNewAgent } from "../useNewAgent";
import { AgentHiringSteps } from "./AgentHiringSteps";
import type { AgentWithTemplate, ChosenCredentials, HiringTemplateField } from "./AgentHiringTemplate";
import { hireAgentFromTemplate } from "./hireAgentFromTemplate";

interface AgentHiringFormProps {
  item: AgentWithTemplate;
  /** Called with false to close the wizard. The window of the catalogue then closes, too. */
  setIsHiringTemplateModalOpen: (isOpen: boolean) => void;
  setShowPreselectionModal: (isShown: boolean) => void;
}

const buildHiringSchema = (fields: readonly HiringTemplateField[]) =>
  object(Object.fromEntries(fields.map(({ name, label }) => [name, string().required().label(label)])));

/** The wizard that hires an agent with the records that it needs. These use credentials of the workspace. */
export function AgentHiringForm({
  item,
  setIsHiringTemplateModalOpen,
  setShowPreselectionModal,
}: AgentHiringFormProps) {
  const { state } = useAppStateManager();
  const takeNewAgent = useNewAgent();
  const toast = useToast();
  const [excludedResources, setExcludedResources] = useState<string[]>([]);
  const [isHiring, setIsHiring] = useState(false);
  const isShown = useIsShown();
  const { fields } = item.agentHiringTemplate;

  async function submit(chosen: ChosenCredentials) {
    setIsHiring(true);
    const workspaceID = state.activeWorkspaceID ?? "";
    const { hire, rollBack } = hireAgentFromTemplate({ agent: item, chosen, excludedResources, workspaceID });
    try {
      takeNewAgent(await hire());
      toast.show("Agent created successfully", { type: "success", placement: "bottom" });
      if (!isShown.current) return;
      setIsHiringTemplateModalOpen(false);
      setShowPreselectionModal(false);
    } catch (error) {
      console.error("Error hiring the agent:", error);
      toast.show("Agent could not be created", { type: "danger", placement: "bottom" });
      try {
        await rollBack();
        toast.show("Resources creation rollback succesfull", { type: "warning", placement: "bottom" });
      } catch (rollbackError) {
        console.error("Error deleting what the agent needed:", rollbackError);
      }
    } finally {
      setIsHiring(false);
    }
  }

  if (isHiring) return <LoadingOverlay caption="Setting the agent..." />;
  if (!Array.isArray(fields)) return <AppText>No Form Fields</AppText>;
  return (
    <AppForm
      initialValues={Object.fromEntries(fields.map(({ name }) => [name, null])) as ChosenCredentials}
      validationSchema={buildHiringSchema(fields)}
      onSubmit={submit}
    >
      <AgentHiringSteps
        agentHiringTemplate={item.agentHiringTemplate}
        excludedResources={excludedResources}
        handleTick={({ id }, isTicked) =>
          setExcludedResources((excluded) => (isTicked ? excluded.filter((other) => other !== id) : [...excluded, id]))
        }
      />
    </AppForm>
  );
}
