import type { RecordOf } from "../../records/recordTypes";
import { WorkStopped } from "../../work";
import type { AgentTools } from "./AgentTools";
import { messageWriter } from "./answerInChat";
import type { ChatRequest } from "./ChatRequest";
import { logRequest } from "./logRequests";
import { carryOutStep, type PlanStep, stepsFor, wishedStep } from "./planSteps";
import { readRequest } from "./requestWords";
import { growingText } from "./writing";

type PlanningStatus =
  | "plan_execution_in_progress"
  | "planning_requires_approval"
  | "step_requires_approval"
  | "step_requires_desktop"
  | "plan_execution_completed"
  | "plan_execution_failed";

/** The chat's `metadata` while a planner works. The next message reads the plan from there. */
interface Plan {
  planning_status: PlanningStatus;
  /** Counted from 1. It is 0 before the first step. */
  active_step: number;
  plan: PlanStep[];
  steps_artifacts: { files: { files_keys: string[]; description_from_step_definition: string } }[];
  task: string;
}

const stepMs = 900;
/**
 * When a planner's message ends, the page marks the chat as answering. The chat's final status must come after that.
 */
const lastWordMs = 500;

const planOf = (chat?: RecordOf<"Chat">): Plan | undefined => (chat?.metadata ? JSON.parse(chat.metadata) : undefined);
const waitingStatuses: (string | undefined)[] = ["planning_requires_approval", "step_requires_approval"];
export const isPlanOpen = (chat: RecordOf<"Chat">) => waitingStatuses.includes(planOf(chat)?.planning_status);

const isApproval = (message: string) => /^\W*(?:approved?|ok(?:ay)?|yes|go ahead)\b/i.test(message);
const isRejection = (message: string) => /^\W*(?:reject(?:ed)?|no|skip)\b/i.test(message);

/**
 * Proposes a plan, changes it until the user approves it, and carries it out. Each step writes a message and the chat's
 * status.
 */
export function createPlanner(tools: AgentTools) {
  const { records } = tools;
  const chatsAtWork = new Set<string>();

  // While a planner waits for the user, nothing else tells it that it was stopped.
  records.subscribe("Chat", ({ record: chat }) => {
    const plan = planOf(chat);
    if (!chat.forcePlannerStop || chatsAtWork.has(chat.id) || plan?.planning_status === "plan_execution_failed") return;
    const metadata = JSON.stringify({ ...plan, planning_status: "plan_execution_failed" });
    tools.work.inBackground(records.update("Chat", chat.id, { metadata, isAIReplying: false }));
  });

  return async function answer(request: ChatRequest) {
    const { chat, message } = request;
    const work = await openWork(tools, request);
    if (chatsAtWork.has(chat.id)) {
      await work.say(`Noted: "${message}". I keep it in mind for the steps that are left.`);
      return work.endMessage();
    }
    chatsAtWork.add(chat.id);
    let status: PlanningStatus;
    try {
      status = await proceed(work, message);
      await tools.work.pause(lastWordMs);
    } finally {
      // Removed first, because the user may answer as soon as the chat has its new status.
      chatsAtWork.delete(chat.id);
    }
    await work.tellChat(records.get("Chat", chat.id)?.forcePlannerStop ? "plan_execution_failed" : status);
  };
}

type Work = Awaited<ReturnType<typeof openWork>>;

/** Continues the plan. Resolves to the chat's next status. */
async function proceed(work: Work, message: string): Promise<PlanningStatus> {
  const { plan } = work;
  try {
    if (plan.planning_status === "step_requires_approval") {
      if (isRejection(message)) work.markStep("skipped");
      return await carryOut(work, !isRejection(message));
    }
    if (isApproval(message) && plan.plan.length) return await carryOut(work);
    if (isRejection(message) && plan.plan.length) {
      await work.say("All right, I leave it at that.");
      await work.endMessage();
      return "plan_execution_failed";
    }
    return await propose(work, message);
  } catch (error) {
    if (error instanceof WorkStopped) return "plan_execution_failed";
    throw error;
  }
}

async function propose(work: Work, message: string): Promise<PlanningStatus> {
  const { plan } = work;
  if (plan.plan.length) {
    plan.plan.splice(-1, 0, wishedStep(message));
  } else {
    // The chat may still have the final status of an earlier plan.
    await work.tellChat("plan_execution_in_progress");
    plan.plan = stepsFor(plan.task);
  }
  const steps = plan.plan.map(({ task_name }, index) => `${index + 1}. ${task_name}`);
  await work.say(`I would go about it like this:\n\n${steps.join("\n")}\n\nShall I begin, or is something missing?`);
  await work.endMessage({ quickApprove: true });
  return "planning_requires_approval";
}

async function carryOut(work: Work, isNextApproved = false): Promise<PlanningStatus> {
  const { plan } = work;
  const { asks } = readRequest(plan.task);
  for (const step of plan.plan.filter(({ status }) => status === "to_do")) {
    const number = plan.plan.indexOf(step) + 1;
    plan.active_step = number;
    if (asks.has("ask at each step") && !isNextApproved) {
      await work.say(`Next comes step ${number}: ${step.task_name}. Shall I?`);
      await work.endMessage({ quickApprove: true });
      return "step_requires_approval";
    }
    isNextApproved = false;
    await work.tellChat(step.kind === "desktop" ? "step_requires_desktop" : "plan_execution_in_progress");
    if (asks.has("fail half way") && number > plan.plan.length / 2) {
      work.markStep("failed");
      await work.say(`Step ${number} has failed: ${step.task_name}. I stop here.`);
      await work.endMessage();
      return "plan_execution_failed";
    }
    await work.carryOut(step);
  }
  await work.endMessage();
  return "plan_execution_completed";
}

/** The chat's plan, and the message into which the planner writes now. */
async function openWork(tools: AgentTools, { chat, message, nextMessageId, agentID }: ChatRequest) {
  const { records, work } = tools;
  const { workspaceID } = chat;
  const plan: Plan = (isPlanOpen(chat) && planOf(chat)) || {
    planning_status: "plan_execution_in_progress",
    active_step: 0,
    plan: [],
    steps_artifacts: [],
    task: message,
  };

  // The page creates no placeholder for feedback on a plan.
  const messageId = nextMessageId.startsWith("feedback_")
    ? (await records.create("ChatMessage", { ...newMessage(chat.id, workspaceID), agentID })).id
    : nextMessageId;
  const write = messageWriter(tools, chat.id, messageId);
  const progress = () => ({ agent_processing_status: "replying", tasks_list: plan.plan });
  const files: string[] = [];
  let written = "";

  async function say(part: string) {
    const metadata = JSON.stringify(progress());
    for await (const text of growingText(part, readRequest(plan.task).asks, work)) {
      await write({ text: written + text, status: "inProgress", metadata });
    }
    written += `${part}\n\n`;
  }

  return {
    plan,
    say,
    markStep(status: PlanStep["status"]) {
      const step = plan.plan[plan.active_step - 1];
      if (step) step.status = status;
    },

    async carryOut(step: PlanStep) {
      await work.pause(stepMs);
      const { text, status, file } = await carryOutStep(tools, step, {
        task: plan.task,
        workspaceId: workspaceID,
        chatId: chat.id,
      });
      step.status = status;
      if (file) {
        files.push(file);
        const description_from_step_definition = step.task_name;
        plan.steps_artifacts.push({ files: { files_keys: [file], description_from_step_definition } });
      }
      await say(`**${step.task_name}**\n${text}`);
    },

    async endMessage(metadata = {}) {
      const text = written.trim();
      await write({ text, status: "fulfilled", metadata: JSON.stringify({ ...progress(), ...metadata }), files });
      await logRequest(records, { type: "planner", workspaceID, agentID: agentID ?? chat.primaryRole, text });
    },

    /** Writes the plan's status into the chat. When the plan has ended, the chat is no longer answering. */
    async tellChat(planning_status: PlanningStatus) {
      plan.planning_status = planning_status;
      const hasEnded = planning_status === "plan_execution_completed" || planning_status === "plan_execution_failed";
      await records.update("Chat", chat.id, {
        metadata: JSON.stringify(plan),
        ...(hasEnded && { isAIReplying: false, activeMessageForAI: null }),
      });
    },
  };
}

const newMessage = (chatID: string, workspaceID: string) => ({
  chatID,
  workspaceID,
  text: "**...**",
  role: "assistant",
  isAI: true,
  creationTime: Math.floor(Date.now() / 1000) + 1,
});
