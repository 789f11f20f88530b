import { AppFormSection } from "@kit/forms/AppFormSection";
import { useFormPart } from "@kit/forms/formState";
import { Assets } from "@kit/foundation/Assets";
import { useTranslate } from "@kit/text/translation";
import type { ChatMessage } from "@page/data/model/chats";
import { ChatMessageService } from "@page/data/services/ChatMessageService";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useEffect, useState } from "react";
import { AgentFormActions, type AgentFormActionsProps } from "./AgentFormActions";
import { AgentFormContext, type AgentFormFacts, useAgentForm, useAgentValues } from "./AgentFormContext";
import css from "./AgentFormFields.module.css";
import { AgentFormIndex } from "./AgentFormIndex";
import type { AgentValues } from "./AgentValues";
import { type AgentFormSection, agentFormSections, decidingFields } from "./agentFormSections";
import { agentLabels } from "./agentLabels";
import { modelsAfterChoice } from "./providerModels";
import { GeneralFields } from "./sections/GeneralFields";
import { useAgentRules } from "./useAgentRules";
import { useAgentUploads } from "./useAgentUploads";
import { useModels } from "./useModels";
import { elementIdOf, useOpenSections } from "./useOpenSections";

export interface AgentFormFieldsProps
  extends Omit<AgentFormFacts, "models" | "uploads" | "feedback" | "benchmarkRuns">,
    Omit<AgentFormActionsProps, "isEdit"> {}

/** The content of the agent's form: its name and mode, a section for each subject, and the bar at the end. */
export function AgentFormFields({ handleDeletion, isAsyncProcessInProgress, ...properties }: AgentFormFieldsProps) {
  const { isEdit, isChatBot, workspaceID, initialMapValues } = properties;
  const { getBenchmarksByAgent } = useAppHelpers();
  const deciding = useAgentValues(...decidingFields);
  const models = useModels(
    workspaceID,
    useAgentValues("mode", "llmProvider", "functionCallingProvider", "adverserialProvider"),
  );
  const facts: AgentFormFacts = {
    ...properties,
    models,
    uploads: useAgentUploads(workspaceID),
    feedback: useFeedback(initialMapValues.id),
    benchmarkRuns: initialMapValues.id ? getBenchmarksByAgent(initialMapValues.id) : [],
  };
  useAgentRules({
    isEdit,
    isChatBot,
    modelsOf: (provider, role) => modelsAfterChoice(provider, role, models.sources),
  });

  const decidingFacts = { ...deciding, isChatBot, isLocalModelAgent: models.isLocalModelAgent };
  const sections = agentFormSections.filter((section) => section.isShown(decidingFacts));
  const { isOpen, setIsOpen, current, setCurrent, jumpTo } = useOpenSections(decidingFacts);

  return (
    <AgentFormContext value={facts}>
      <div className={css.form}>
        <AgentFormIndex sections={sections} current={current} onChoose={jumpTo} />
        <div className={css.sections}>
          <section
            id={elementIdOf("general")}
            tabIndex={-1}
            aria-label="General"
            className={css.section}
            onFocus={() => setCurrent("general")}
          >
            <GeneralFields />
          </section>
          {sections.map((section) => (
            <section
              key={section.id}
              id={elementIdOf(section.id)}
              tabIndex={-1}
              aria-label={section.title}
              className={css.section}
              data-suggests={section.id === "models" || undefined}
              onFocus={() => setCurrent(section.id)}
            >
              <Section section={section} isOpen={isOpen(section)} onOpenChange={setIsOpen} />
            </section>
          ))}
        </div>
      </div>
      <AgentFormActions
        isEdit={isEdit}
        handleDeletion={handleDeletion}
        isAsyncProcessInProgress={isAsyncProcessInProgress}
      />
    </AgentFormContext>
  );
}

interface SectionProps {
  section: AgentFormSection;
  isOpen: boolean;
  onOpenChange: (id: AgentFormSection["id"], isOpen: boolean) => void;
}

function Section({ section, isOpen, onOpenChange }: SectionProps) {
  const { id, title, icon, Fields } = section;
  const facts = useAgentForm();
  const translate = useTranslate();
  const detail = useFormPart(({ values }) => (isOpen ? undefined : section.detail(values as AgentValues, facts)));
  return (
    <AppFormSection
      title={translate(title)}
      icon={Assets.icons[icon]}
      fields={agentLabels[id]}
      detail={detail}
      isExpanded={isOpen}
      onExpandedChange={(isNowOpen) => onOpenChange(id, isNowOpen)}
    >
      <div className={css.fields}>
        <Fields />
      </div>
    </AppFormSection>
  );
}

/** The newest comments that should help to improve the agent's instructions. */
function useFeedback(agentId: string | undefined) {
  const [feedback, setFeedback] = useState<readonly ChatMessage[]>([]);
  useEffect(() => {
    if (!agentId) return;
    let isCurrent = true;
    ChatMessageService.getChatMessagesByAgent(agentId)
      .then(({ data }) => isCurrent && setFeedback(data.messagesByAgent.items))
      .catch((error) => {
        console.error("Error loading the agent's feedback:", error);
        if (isCurrent) setFeedback([]);
      });
    return () => {
      isCurrent = false;
    };
  }, [agentId]);
  return feedback;
}
