import { useFormCell, useFormPart } from "@kit/forms/formState";
import { AppTouchable } from "@kit/foundation/AppTouchable";
import { AppSlider } from "@kit/layout/AppSlider";
import { AppText } from "@kit/text/AppText";
import { ModalFooter } from "@kit/windows/modal/ModalFooter";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { ActionButton } from "@page/controls/ActionButton";
import { ThemedSubmitButton } from "@page/controls/ThemedSubmitButton";
import { type ReactNode, useState } from "react";
import css from "./AgentHiringSteps.module.css";
import {
  type AgentHiringTemplate,
  type HiringTemplateResource,
  type ResourceKind,
  resourceKinds,
} from "./AgentHiringTemplate";
import { ResourceSelectField } from "./ResourceSelectField";
import { ResourceSelectionList } from "./ResourceSelectionList";
import { type CredentialKind, useCredentials } from "./useCredentials";

interface AgentHiringStepsProps {
  agentHiringTemplate: AgentHiringTemplate;
  excludedResources: readonly string[];
  handleTick: (resource: HiringTemplateResource, isTicked: boolean) => void;
}

const resourceTitles: Record<ResourceKind, string> = {
  dataSources: "Data sources",
  executionEnvironments: "Execution hooks",
  functions: "Functions",
};

/** The settings in which credentials of each kind are created. */
const settingsPaths = { authorisation: "authorisations/", connection: "db_connections/" } as const;

/** The steps of the wizard: credentials, resources, and a summary of both. */
export function AgentHiringSteps({ agentHiringTemplate, excludedResources, handleTick }: AgentHiringStepsProps) {
  const { fields = [], resources } = agentHiringTemplate;
  const credentials = useCredentials();
  const form = useFormCell();
  const isComplete = useFormPart(({ isValid }) => isValid);
  const toast = useToast();
  const [step, setStep] = useState(1);

  function goTo(page: number) {
    if (page === 2 && !Object.values(form().values).every(Boolean)) {
      toast.show("Please fill in all fields before moving forward", { type: "danger" });
    } else {
      setStep(page);
    }
  }

  const credentialFields = (isRecap = false) =>
    fields
      .filter(({ type }) => type in settingsPaths)
      .map((field) => (
        <ResourceSelectField
          key={field.name}
          field={field}
          type={settingsPaths[field.type as CredentialKind]}
          isRecap={isRecap}
          {...credentials[field.type as CredentialKind]}
        />
      ));
  const resourceLists = (isRecap = false) =>
    resourceKinds.map((kind) => {
      const ofKind = resources?.[kind];
      if (!ofKind?.length) return null;
      return (
        <ResourceSelectionList
          key={kind}
          title={resourceTitles[kind]}
          resources={ofKind}
          excludedResources={excludedResources}
          onTick={handleTick}
          isRecap={isRecap}
        />
      );
    });

  return (
    <>
      <AppSlider
        index={step}
        indicator={false}
        items={[
          <Page key="secrets" title="Setup secrets" color="var(--primary_text)">
            {credentialFields()}
          </Page>,
          <Page key="resources" title="Import functions and resources" color="var(--orange)">
            {resourceLists()}
            {excludedResources.length > 0 && (
              <AppText color="var(--red)" style={{ marginTop: "var(--space_m)" }}>
                When resources are not imported the agent might not operate correctly. Please ensure the agent is
                assigned the necessary resources after the creation with existing functions or create new ones.
              </AppText>
            )}
          </Page>,
          <Page key="confirm" title="Confirm setup" color="var(--primary_text)">
            <div className={css.resources}>
              <AppText fontWeight="bold" color="var(--primary_text)">
                Secrets
              </AppText>
              {credentialFields(true)}
            </div>
            {resourceLists(true)}
          </Page>,
        ]}
      />
      <ModalFooter>
        <div className={css.marks}>
          {[1, 2, 3].map((page) => (
            <AppTouchable
              key={page}
              className={css.mark}
              aria-current={page === step ? "step" : undefined}
              onPress={() => goTo(page)}
            >
              {page}
            </AppTouchable>
          ))}
        </div>
        {step < 3 ? (
          <ActionButton title="Next" onPress={() => goTo(step + 1)} />
        ) : (
          <ThemedSubmitButton title="Confirm" isDisabled={!isComplete} />
        )}
      </ModalFooter>
    </>
  );
}

const Page = ({ title, color, children }: { title: string; color: string; children: ReactNode }) => (
  <div className={css.page}>
    <AppText className={css.title} fontWeight="bold" color={color}>
      {title}
    </AppText>
    {children}
  </div>
);
