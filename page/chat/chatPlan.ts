import { ChatMode } from "@page/data/model/enumerations";
import { readJson } from "@page/data/records";

export type PlanningStatus =
  | "plan_execution_in_progress"
  | "planning_requires_approval"
  /** Only here, until the platform says what comes next. */
  | "planning_approved"
  | "step_requires_approval"
  | "step_requires_desktop"
  | "plan_execution_completed"
  | "plan_execution_failed";

export const isWaitingForApproval = (status?: PlanningStatus | null): boolean =>
  status === "planning_requires_approval" || status === "step_requires_approval";

/** What a planner writes into the chat while it works. */
export interface ChatPlannerMetadata {
  planning_status?: PlanningStatus | null;
  /** Counted from 1; 0 before the first step. */
  active_step?: number | null;
  /** A list or its JSON text, as the artifacts. */
  plan?: unknown;
  steps_artifacts?: unknown;
}

type FileKind = "file" | "image" | "audio" | "video";

/** A file that a step of a plan has made. */
export interface PlanArtifact {
  /** The storage key. */
  file_key: string;
  description_from_step_definition: string;
  file_type: FileKind;
}

type StepArtifacts = {
  [Part in `${FileKind}s`]?: {
    /** A key may come in a list of its own. */
    files_keys?: (string | string[] | null)[] | null;
    description_from_step_definition?: string | null;
  } | null;
};

const listIn = (value: unknown): unknown[] => {
  const list = readJson(value);
  return Array.isArray(list) ? list : [];
};

export const planOf = (metadata?: ChatPlannerMetadata | null) => ({
  activeStep: metadata?.active_step ?? 0,
  totalSteps: listIn(metadata?.plan).length,
  planningExecution: metadata?.planning_status ?? undefined,
});

export function planArtifactsOf(metadata?: ChatPlannerMetadata | null): PlanArtifact[] {
  const steps = listIn(metadata?.steps_artifacts).flat().filter(Boolean) as StepArtifacts[];
  const kinds: FileKind[] = ["file", "image", "audio", "video"];
  return steps.flatMap((step) =>
    kinds.flatMap((file_type) => {
      const { files_keys, description_from_step_definition } = step[`${file_type}s`] ?? {};
      return (files_keys ?? [])
        .map((key) => (Array.isArray(key) ? key[0] : key))
        .filter((key) => !!key)
        .map((file_key) => ({
          file_key: file_key as string,
          description_from_step_definition: description_from_step_definition ?? "",
          file_type,
        }));
    }),
  );
}

interface PlannedChat {
  chatObject?: AnsweredChat;
  isStreaming: boolean;
}

const hasPlanAtWork = ({ chatObject }: PlannedChat, mode?: ChatMode | null) => {
  const { activeStep, totalSteps } = planOf(chatObject?.metadata);
  return mode === ChatMode.PLANNER && activeStep > 0 && totalSteps > 0;
};

/** A planner takes what the user writes into account and goes on with its plan. */
export const isListeningToFeedback = (chat: PlannedChat, mode?: ChatMode | null): boolean =>
  hasPlanAtWork(chat, mode) && (chat.isStreaming || chat.chatObject?.isAIReplying !== true);

/** The user may write although the agent is at work. */
export const isFeedbackOnPlanAllowed = (chat: PlannedChat, mode?: ChatMode | null): boolean =>
  hasPlanAtWork(chat, mode) && (chat.isStreaming || chat.chatObject?.isAIReplying === true);

interface AnsweredChat {
  isAIReplying?: boolean | null;
  metadata?: ChatPlannerMetadata | null;
}

/** A planner's work spans many messages and ends with its plan, not with an answer. */
export const isPlanned = ({ metadata }: AnsweredChat, mode?: ChatMode | null): boolean =>
  // Of an agent that is not loaded yet the plan tells what it is.
  mode === ChatMode.PLANNER || (!mode && !!metadata?.planning_status);

export function isBeingAnswered(chat: AnsweredChat, mode?: ChatMode | null): boolean {
  const status = chat.metadata?.planning_status;
  if (!status || !isPlanned(chat, mode)) return chat.isAIReplying === true;
  return chat.isAIReplying !== false && status !== "plan_execution_completed" && status !== "plan_execution_failed";
}
