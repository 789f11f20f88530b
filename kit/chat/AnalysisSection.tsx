import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { type ReactNode, useState } from "react";
import css from "./AnalysisSection.module.css";
import type { mapStatusHistoryToLabels, mapStatusWithEmoji } from "./analysisLabels";
import { type PlannerTask, parsedList } from "./ChatMessageMetadata";
import { type ChatViewMessage, isAgentAnswer } from "./ChatViewMessage";

export interface AnalysisSectionProps {
  currentMessage: ChatViewMessage;
  isWidget?: boolean;
  agenticAI?: boolean;
  isMessageStreaming: boolean;
  mapStatusHistoryToLabels: typeof mapStatusHistoryToLabels;
  mapStatusWithEmoji: typeof mapStatusWithEmoji;
}

/** How far a planning agent has got: the stages of its analysis and its tasks. */
export function AnalysisSection({
  currentMessage,
  isWidget,
  agenticAI,
  isMessageStreaming,
  ...labels
}: AnalysisSectionProps) {
  const [isExpanded, setIsExpanded] = useState(true);
  const history = parsedList(currentMessage.metadata?.agent_processing_status_history);
  const tasks = parsedList<PlannerTask>(currentMessage.metadata?.tasks_list);
  const isAnswer = isAgentAnswer(currentMessage) || (currentMessage.user?.id === "planner" && history.length > 2);
  if (isWidget || !agenticAI || !isAnswer || history.length + tasks.length === 0) return null;

  const { collapseReasoning, expandReasoning, plannerStep } = Assets.icons;
  return (
    <div className={css.section}>
      <AppText
        isClickable
        onPress={() => setIsExpanded(!isExpanded)}
        fontWeight="bold"
        color="var(--orange)"
        leftIcon={plannerStep}
        rightIcon={isExpanded ? collapseReasoning : expandReasoning}
        iconSize={14}
        clickableViewWrapperStyle={{ width: "fit-content" }}
      >
        {`${isExpanded ? "Hide" : "Show"} Checklist`}
      </AppText>
      {isExpanded && history.length > 0 && (
        <Checklist heading="Request analysis:">
          {labels.mapStatusHistoryToLabels(history, isMessageStreaming).map((label, position) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: an agent may pass a stage twice
            <li key={position}>{label}</li>
          ))}
        </Checklist>
      )}
      {isExpanded && tasks.length > 0 && (
        <Checklist heading="Tasks list:">
          {tasks.filter(isFirstOfItsName).map(({ task_name, task_type, status }, position) => (
            <li key={task_name} data-skipped={status === "skipped"}>
              {`${position + 1}. ${labels.mapStatusWithEmoji(status, task_type === "conditional", status === "skipped")} ${task_name}`}
            </li>
          ))}
        </Checklist>
      )}
    </div>
  );
}

const isFirstOfItsName = ({ task_name }: PlannerTask, position: number, tasks: PlannerTask[]) =>
  tasks.findIndex((task) => task.task_name === task_name) === position;

const Checklist = ({ heading, children }: { heading: string; children: ReactNode }) => (
  <div className={css.checklist}>
    <AppText fontWeight="bold" className={css.heading}>
      {heading}
    </AppText>
    <ul>{children}</ul>
  </div>
);
