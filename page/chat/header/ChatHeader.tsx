/*
 * Draws the bar with the chat's name, its agent and the icons for capabilities, progress, files
 * and export. The outer component takes the messages and documents and reduces them to an
 * emptiness flag, an access state and an export callback. The inner one draws from these and from
 * the facts passed on unchanged, and holds a single state of its own: whether the artifacts dialog
 * is open.
 */
import { Assets } from "@kit/foundation/Assets";
import { HoverTooltip } from "@kit/foundation/HoverTooltip";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import type { S3downloadUrlRequest } from "@kit/text/storedFiles";
import type { ShownMessage } from "@page/controls/chat/ShownMessage";
import { steadyRegion } from "@page/controls/steadyRegion";
import type { Agent, Hosting } from "@page/data/model/agents";
import { ChatMode } from "@page/data/model/enumerations";
import type { KnowledgeDocument } from "@page/state/AppState";
import { useState } from "react";
import type { PlanArtifact, PlanningStatus } from "../chatPlan";
import type { ChatRecord } from "../OpenChat";
import { ArtifactsDialog } from "./ArtifactsDialog";
import { buildCapabilityBadges } from "./buildCapabilityBadges";
import css from "./ChatHeader.module.css";
import { createMessagesExportFile } from "./exportMessages";

/**
 * The props that the outer component hands on as they are. A new one must also be added to the
 * list of props given to Header there, since they are passed by name and not spread.
 */
interface HeaderProps {
  chatObject?: Pick<ChatRecord, "name" | "visibility" | "handedOffToHuman">;
  primaryAgent?: Agent;
  agentHosting?: Hosting;
  planningExecution?: PlanningStatus | null;
  activeStep?: number;
  totalSteps?: number;
  planArtifacts?: readonly PlanArtifact[];
  S3downloadUrlRequest: S3downloadUrlRequest;
  workspaceid?: string;
}

/**
 * What is added here stays in the outer component and reaches the drawn header only in reduced
 * form.
 */
export interface ChatHeaderProps extends HeaderProps {
  chatId?: string;
  messages: readonly ShownMessage[];
  /** The only document that the agent may read in this chat. */
  fixedDocumentId?: string | null;
  /**
   * While this is missing, a chat with a fixed document is shown as having no access to it.
   */
  documents?: readonly KnowledgeDocument[];
}

/** The chat's name, its agent, and what the agent can do in this chat. */
export function ChatHeader({ chatId, messages, fixedDocumentId, documents, ...props }: ChatHeaderProps) {
  // The fixed id is a text but a record's id may be a number, so both are compared as texts: 7
  // matches "7".
  const fixedDocument = documents?.find(({ id }) => String(id) === fixedDocumentId);
  return (
    <Header
      chatObject={props.chatObject}
      primaryAgent={props.primaryAgent}
      agentHosting={props.agentHosting}
      planningExecution={props.planningExecution}
      activeStep={props.activeStep}
      totalSteps={props.totalSteps}
      planArtifacts={props.planArtifacts}
      S3downloadUrlRequest={props.S3downloadUrlRequest}
      workspaceid={props.workspaceid}
      documentAccess={fixedDocumentId ? (fixedDocument?.title ? "granted" : "missing") : undefined}
      isChatEmpty={messages.length === 0}
      onExport={() => createMessagesExportFile(messages, chatId)}
    />
  );
}

interface DrawnProps extends HeaderProps {
  /**
   * Undefined when the chat has no fixed document, and then no icon is drawn. "granted" needs a
   * document that is found and has a title; an empty title gives "missing".
   */
  documentAccess?: "granted" | "missing";
  isChatEmpty: boolean;
  /**
   * Already bound to the messages and the chat's id, so the drawn header needs neither of them.
   */
  onExport: () => void;
}

/** A component of its own, because a streaming answer changes the messages with every word but not the header. */
const Header = steadyRegion(function Header({ documentAccess, isChatEmpty, onExport, ...facts }: DrawnProps) {
  const { chatObject, primaryAgent, agentHosting, planArtifacts = [], S3downloadUrlRequest, workspaceid } = facts;
  // Kept here because the dialog is always rendered and merely told whether it is open.
  const [areArtifactsShown, setAreArtifactsShown] = useState(false);
  // Either undefined or above zero, so the condition in the markup can't print a stray 0.
  const step = runningStep(facts);
  const { icons } = Assets;

  return (
    <header className={css.header}>
      <h2 className={css.name} title={chatObject?.name ?? ""}>
        <AppText preventTranslation showTypingEffect typingSpeed={10}>
          {chatObject?.name}
        </AppText>
      </h2>
      {primaryAgent && (
        <div className={css.agent}>
          <HoverTooltip
            text={agentDetails(primaryAgent)}
            placement="left"
            numberOfLines={12}
            style={{ maxWidth: 800, whiteSpace: "pre-line" }}
            anchorStyle={{ maxWidth: "100%" }}
          >
            <span className={css.agentName}>{primaryAgent.label}</span>
          </HoverTooltip>
        </div>
      )}
      <span className={css.badges}>
        {buildCapabilityBadges(primaryAgent, agentHosting, chatObject).map(({ icon, description }) => (
          <HoverTooltip key={icon} text={description} numberOfLines={3} style={{ maxWidth: 400 }}>
            <AppIcon icon={icons[icon]} size={16} color="var(--orange)" accessibilityLabel={description} />
          </HoverTooltip>
        ))}
      </span>
      <span className={css.tools}>
        {step && (
          <HoverTooltip text={`Running step ${step}`}>
            <span className={css.step}>
              {step}
              <AppIcon icon={icons.plannerStep} />
            </span>
          </HoverTooltip>
        )}
        {planArtifacts.length > 0 && (
          <AppIcon
            icon={icons.artifacts}
            isClickable
            tooltip="Show artifacts"
            onPress={() => setAreArtifactsShown(true)}
          />
        )}
        {documentAccess && (
          <AppIcon
            icon={documentAccess === "granted" ? icons.notes : icons.noAccess}
            tooltip={documentAccess === "granted" ? "Access to document" : "No access to document"}
          />
        )}
        <AppIcon
          icon={icons.export}
          color={isChatEmpty ? "var(--mediumGrey)" : undefined}
          isClickable={!isChatEmpty}
          tooltip={isChatEmpty ? "Empty Chat" : "Export Chat"}
          onPress={onExport}
        />
      </span>
      <ArtifactsDialog
        isOpen={areArtifactsShown}
        onClose={() => setAreArtifactsShown(false)}
        planArtifacts={planArtifacts}
        S3downloadUrlRequest={S3downloadUrlRequest}
        workspaceid={workspaceid}
      />
    </header>
  );
});

/**
 * A planner is described by its function calling model, other agents by their base model. When
 * that model is missing, the line ends after its label. The line break shows because the tooltip
 * keeps it with "pre-line".
 */
const agentDetails = ({ label, mode, functionCallingModel, llmBaseModel }: Agent) =>
  `Agent name: ${label}\nBase model: ${(mode === ChatMode.PLANNER ? functionCallingModel : llmBaseModel) ?? ""}`;

/**
 * The statuses in which no step number is shown. The list is typed as unknown so that a null or
 * undefined status can be looked up too; neither is in it, so a planner without a status counts as
 * running.
 */
const pausedStatuses: unknown[] = ["plan_execution_completed", "plan_execution_failed", "step_requires_approval"];

/**
 * Gives the number of the step to show, or undefined when there is none.
 */
function runningStep({ primaryAgent, planningExecution, activeStep = 0, totalSteps = 0 }: HeaderProps) {
  const isRunning = primaryAgent?.mode === ChatMode.PLANNER && !pausedStatuses.includes(planningExecution);
  // Step 2 of 5 gives 2. Missing numbers default to 0 and give undefined. The total only has to be
  // above zero; the active step is not compared with it.
  return isRunning && totalSteps > 0 && activeStep > 0 ? activeStep : undefined;
}
