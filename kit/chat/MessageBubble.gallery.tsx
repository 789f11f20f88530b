/*
 * Holds sample chats that put message bubbles into their different states: waiting, finished,
 * failed, with a plan, with files or from a website visitor. Most samples go through `show`, which
 * wraps a single message and optional chat props in a `SampleChat`. The messages come from the
 * helpers `answer` and `question`, whose second argument sets the fields that a sample is about.
 */
import type { AppQuantumChatProps } from "./AppQuantumChat";
import type { ChatViewMessage } from "./ChatViewMessage";
import { SampleChat } from "./samples/SampleChat";
import { answer, question, supplierTable } from "./samples/sampleMessages";

/**
 * Returns a component rather than an element, so its result can be exported directly. `props` is
 * spread last and therefore wins over the values set before it.
 */
const show = (message: ChatViewMessage, props?: AppQuantumChatProps) => () => (
  <SampleChat messages={[message]} isDayDisplayed={false} chatStyle={{ height: "auto" }} {...props} />
);

/**
 * The text is empty and `loading` is set, as before the first word arrives. `LoadingRow` has no
 * label for this stage; it shows one for "memory_updated" alone.
 */
export const Waiting = show(
  answer("", { loading: true, metadata: { agent_processing_status: "tools_processing_completed" } }),
);

/**
 * Fills many details at once. The agent's name needs `showAgentName` as well as `agentName`, and
 * the last suggested question contains a Markdown link.
 */
export const Facts = show(
  answer(supplierTable, {
    agentName: "Contract reviewer",
    humanFeedback: "positive",
    metadata: {
      agent_processing_status: "memory_updated",
      sources: [{ id: "c1" }],
      duration: 3.456,
      thinkingTime: 12,
      targetLanguage: "en",
      routedModel: "vq-large-2",
      fnDetails: [
        { name: "findContracts", type: "api" },
        { type: "suggestion", response: "What does clause 7.2 say about a notice that arrives too late?" },
        { type: "nextQuestion", response: "Draft the notice to Halden Freight" },
        { type: "nextQuestion", response: "Read [the contract](https://example.com/contract)" },
      ],
    },
  }),
  { showAgentName: true, showDuration: true, showLanguage: true, showRoutedModel: true },
);

/**
 * Shared by the two samples below, so that they differ in their props alone. The tasks cover
 * success, failure, skipped and still to do, plus a conditional one without a status.
 */
const plan: ChatViewMessage["metadata"] = {
  quickApprove: true,
  agent_processing_status_history: [
    { activity: "data_processing_completed", timestamp: 1 },
    { activity: "tools_determination_and_execution", timestamp: 2 },
    { activity: "domain_knowledge", timestamp: 3 },
    { activity: "tools_processing_completed", timestamp: 4 },
  ],
  tasks_list: [
    { task_name: "Collect the contracts of the northern suppliers", status: "success" },
    { task_name: "Read the clauses on prices", status: "failed" },
    { task_name: "Ask legal when a clause is unclear", task_type: "conditional", status: null },
    { task_name: "Translate the clauses", status: "skipped" },
    { task_name: "Write the summary", status: "to_do" },
  ],
};
export const Plan = show(answer("Shall I go on with these steps?", { metadata: plan }), {
  agenticAI: true,
  requiresApproval: true,
});
/**
 * The same message as `Plan`, but without `agenticAI` and `requiresApproval` passed in, for
 * comparison.
 */
export const PlanWithoutApproval = show(answer("Shall I go on with these steps?", { metadata: plan }));

/**
 * Covers each of the four attachment lists. The file names include one with digits run into the
 * name and one far too long for a line.
 */
export const Attachments = show(
  question("Please compare these.", {
    images: ["w1/evening.png", "w1/evening-by-the-lake.png"],
    videos: ["w1/route.mp4"],
    audios: ["w1/call.mp3"],
    files: [
      "imported_doc_files/w1/1780560000000halden2026.pdf",
      "w1/lanes.xlsx",
      "w1/a-very-long-name-of-a-contract-that-nobody-ever-shortened-before-the-upload.docx",
    ],
  }),
);

/**
 * `exec_result` holds JSON text, not an object, so the sample has to stringify it. The three files
 * differ in type: text, picture and table.
 */
export const OutputFiles = show(
  answer("Here are the files.", {
    metadata: {
      exec_result: JSON.stringify({ output_files: ["w1/summary.txt", "w1/chart.png", "w1/returns.csv"] }),
      generated_audio: ["w1/answer.mp3"],
    },
  }),
);

export const GeneratedImages = show(
  answer("Which one shall I refine?", {
    metadata: { generated_images: ["one.png", "the-other.png", "third-of-three.png"] },
  }),
);

/**
 * For negative feedback `MessageBubble` adds its form only if `rlhf` is set in the view, which is
 * not among the props here.
 */
export const NegativeFeedback = show(
  answer("The notice period is 26 days.", {
    humanFeedback: "negative",
    metadata: { executionPlan: ["documentation", "api"], targetLanguage: "en" },
  }),
);

/**
 * Uses `SampleChat` directly because `show` takes one message. The four cases are a failure with
 * just the waiting dots, a failure and a cancellation in mid-sentence, and a fulfilled answer with
 * blank text.
 */
export const Endings = () => (
  <SampleChat
    isDayDisplayed={false}
    chatStyle={{ height: "auto" }}
    messages={[
      answer("**...**", { status: "failed" }),
      answer("Three of the eleven contracts allow a", { status: "failed" }),
      answer("Three of the eleven contracts allow a", { status: "cancelled" }),
      answer(" ", { status: "fulfilled" }),
    ]}
  />
);

/**
 * The start has 20 characters, and `padEnd` repeats the 20-character filler 14 times to reach 300:
 * one word without a space to break at.
 */
export const LongWords = show(question("https://example.com/".padEnd(300, "a-very-long-address/")));

/**
 * The name "user" together with `showIconForGenericUser` leads to the ground "generic", while the
 * role "user" on a website makes `MessageText` treat the author as the visitor.
 */
export const WebsiteVisitor = show(question("Do you ship to Norway?", { user: { name: "user", role: "user" } }), {
  isWebsite: true,
  showIconForGenericUser: true,
  showIconOnInputLeft: true,
});
