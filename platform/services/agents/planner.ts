import { setTimeout as pause } from "node:timers/promises";
import type { RecordOf } from "../../records/recordTypes";
import { type AgentTools, AnswerStopped } from "./AgentTools";
import { messageWriter } from "./answerInChat";
import type { ChatRequest } from "./ChatRequest";
import { carryOutStep, type PlanStep, stepsFor, wishedStep } from "./planSteps";
import { readRequest } from "./requestWords";
import { growingText } from "./writing";

/** What the chat's `metadata` holds while a planner works. The next message finds its plan there. */
interface Plan {
  planning_status:
    | "plan_execution_in_progress"
    | "planning_requires_approval"
    | "step_requires_approval"
    | "step_requires_desktop"
    | "plan_execution_completed"
    | "plan_execution_failed";
  /** Counted from 1; 0 before the first step. */
  active_step: number;
  plan: PlanStep[];
  steps_artifacts: { files: { files_keys: string[]; description_from_step_definition: string } }[];
  task: string;
}

const stepMs = 900;
/** The page marks the chat as answering when a planner's message ends; what the chat says last comes after that. */
const lastWordMs = 500;

const planOf = (chat?: RecordOf<"Chat">): Plan | undefined => (chat?.metadata ? JSON.parse(chat.metadata) : undefined);
const waitingStatuses: (string | undefined)[] = ["planning_requires_approval", "step_requires_approval"];
export const isPlanOpen = (chat: RecordOf<"Chat">) => waitingStatuses.includes(planOf(chat)?.planning_status);

const isApproval = (message: string) => /^\W*(?:approved?|ok(?:ay)?|yes|go ahead)\b/i.test(message);
const isRejection = (message: string) => /^\W*(?:reject(?:ed)?|no|skip)\b/i.test(message);

/** Proposes a plan, changes it until it is approved and carries it out, with a message and the chat's state for each. */
export function createPlanner(tools: AgentTools) {
  const { records, signal } = tools;
  const chatsAtWork = new Set<string>();

  // A planner that waits for the user has to notice by itself that it shall stop.
  const unsubscribe = records.subscribe("Chat", ({ record: chat }) => {
    const plan = planOf(chat);
    if (!chat.forcePlannerStop || chatsAtWork.has(chat.id) || plan?.planning_status === "plan_execution_failed") return;
    const metadata = JSON.stringify({ ...plan, planning_status: "plan_execution_failed" });
    tools.inBackground(records.update("Chat", chat.id, { metadata, isAIReplying: false }));
  });
  signal.addEventListener("abort", unsubscribe);

  return async function answer(request: ChatRequest) {
    const { chat, message } = request;
    const work = await openWork(tools, request);
    if (chatsAtWork.has(chat.id)) {
      await work.say(`Noted: "${message}". I keep it in mind for the steps that are left.`);
      return work.endMessage();
    }
    chatsAtWork.add(chat.id);
    try {
      const { plan } = work;
      if (plan.planning_status === "step_requires_approval") {
        if (isRejection(message)) work.markStep("skipped");
        await carryOut(work, !isRejection(message));
      } else if (isApproval(message) && plan.plan.length) {
        await carryOut(work);
      } else if (isRejection(message) && plan.plan.length) {
        await work.say("All right, I leave it at that.");
        await work.endMessage();
        await work.tellChat("plan_execution_failed");
      } else {
        await propose(work, message);
      }
    } catch (error) {
      if (!(error instanceof AnswerStopped)) throw error;
      await work.tellChat("plan_execution_failed");
    } finally {
      chatsAtWork.delete(chat.id);
    }
  };
}

type Work = Awaited<ReturnType<typeof openWork>>;

async function propose(work: Work, message: string) {
  const { plan } = work;
  if (plan.plan.length) {
    plan.plan.splice(-1, 0, wishedStep(message));
  } else {
    // The chat may still say that an earlier plan has ended.
    await work.tellChat("plan_execution_in_progress");
    plan.plan = stepsFor(plan.task);
  }
  const steps = plan.plan.map(({ task_name }, index) => `${index + 1}. ${task_name}`);
  await work.say(`I would go about it like this:\n\n${steps.join("\n")}\n\nShall I begin, or is something missing?`);
  await work.endMessage({ quickApprove: true });
  await work.tellChat("planning_requires_approval");
}

async function carryOut(work: Work, isNextApproved = false) {
  const { plan } = work;
  const { asks } = readRequest(plan.task);
  for (const step of plan.plan.filter(({ status }) => status === "to_do")) {
    const number = plan.plan.indexOf(step) + 1;
    plan.active_step = number;
    if (asks.has("ask at each step") && !isNextApproved) {
      await work.say(`Next comes step ${number}: ${step.task_name}. Shall I?`);
      await work.endMessage({ quickApprove: true });
      return work.tellChat("step_requires_approval");
    }
    isNextApproved = false;
    await work.tellChat(step.kind === "desktop" ? "step_requires_desktop" : "plan_execution_in_progress");
    if (asks.has("fail half way") && number > plan.plan.length / 2) {
      work.markStep("failed");
      await work.say(`Step ${number} has failed: ${step.task_name}. I stop here.`);
      await work.endMessage();
      return work.tellChat("plan_execution_failed");
    }
    await work.carryOut(step);
  }
  await work.endMessage();
  await work.tellChat("plan_execution_completed");
}

/** The plan of a chat and the one message in which the planner now speaks. */
async function openWork(tools: AgentTools, { chat, message, nextMessageId, agentID }: ChatRequest) {
  const { records, signal } = tools;
  const { workspaceID } = chat;
  const plan: Plan = (isPlanOpen(chat) && planOf(chat)) || {
    planning_status: "plan_execution_in_progress",
    active_step: 0,
    plan: [],
    steps_artifacts: [],
    task: message,
  };

  // To feedback on a plan the page creates no placeholder.
  const messageId = nextMessageId.startsWith("feedback_")
    ? (await records.create("ChatMessage", { ...newMessage(chat.id, workspaceID), agentID })).id
    : nextMessageId;
  const write = messageWriter(tools, chat.id, messageId);
  const progress = () => ({ agent_processing_status: "replying", tasks_list: plan.plan });
  const files: string[] = [];
  let written = "";

  async function say(part: string) {
    const metadata = JSON.stringify(progress());
    for await (const text of growingText(part, readRequest(plan.task).asks, signal)) {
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
      await pause(stepMs, undefined, { signal });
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

    endMessage: (metadata = {}) =>
      write({
        text: written.trim(),
        status: "fulfilled",
        metadata: JSON.stringify({ ...progress(), ...metadata }),
        files,
      }),

    /** A chat whose plan has ended is no longer answering. */
    async tellChat(planning_status: Plan["planning_status"]) {
      plan.planning_status = planning_status;
      const hasEnded = planning_status === "plan_execution_completed" || planning_status === "plan_execution_failed";
      if (hasEnded || waitingStatuses.includes(planning_status)) await pause(lastWordMs, undefined, { signal });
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
