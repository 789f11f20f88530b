/*
 * Turns a list of short conversations into chat records and message records. Each conversation
 * names its agent and its user by key and its age in days, and two functions work on the same
 * list: one makes the chat, the other its messages. They find each other through the position in
 * the list, from which both derive the chat's id. Times are counted back from the moment of
 * loading, so the chats look recent in a new data folder.
 */
import type { NewRecord } from "../records/recordTypes";
import { agentIds, recordId, userIds, workspaceIds } from "./ids";
import { seededPeople } from "./people";
import { daysAgo, type Seed, secondsOf } from "./Seed";

const workspaceID = workspaceIds.support;

/** The messages of a user and an agent in turn, starting with the user. */
type Conversation = Partial<NewRecord<"Chat">> & {
  name: string;
  /**
   * A key such as "desk", not the id itself; the functions below look the id up.
   */
  agent: keyof typeof agentIds;
  by: keyof typeof userIds;
  /**
   * May be a fraction: 0.02 days are 1728 seconds, about 29 minutes.
   */
  days: number;
  texts: string[];
  /** Somebody's feedback on the last answer. */
  feedback?: Partial<NewRecord<"ChatMessage">>;
};

/**
 * The position decides the chat's id, so an entry added in the middle shifts the ids of those
 * after it. A conversation with feedback needs an even number of texts, because only then is the
 * last one the agent's answer.
 */
const conversations: Conversation[] = [
  {
    name: "Tent sent back after a storm",
    agent: "returns",
    by: "mia",
    days: 0.02,
    visibility: "public",
    feedback: {
      humanFeedback: "positive",
      humanFeedbackComment: "Always offer the spare part first",
      humanFeedbackForInstruction: true,
      humanFeedbackProvidedBy: userIds.mia,
      adminChecked: false,
    },
    texts: [
      "Order 20377: the customer put the tent up once, a pole broke in a storm, and she wants her money back. What can we offer?",
      `She can **choose between a repair and a refund**. The tent is covered for five years, and putting it up once does not count as used.

1. Ask for two photos: the broken pole and the whole tent.
2. The workshop answers within two working days.
3. If it cannot be mended, she gets a new tent or the money within five working days.

| | Repair | Refund |
|---|---|---|
| Costs her | nothing | nothing |
| Takes | about two weeks | five working days |
| She keeps | the tent | – |`,
      "She needs it for a trip in ten days.",
      `Then the repair comes too late. Offer to **send a new pole today**: it arrives within two days, and she can swap it herself in five minutes.

> Hello Karin,
>
> a new pole is on its way to you and should arrive on Thursday. If you would rather send the tent back, just tell me and I will send you a label.
>
> Have a good trip!
> Mia`,
    ],
  },
  {
    name: "Returns this quarter",
    agent: "analyst",
    by: "samir",
    days: 1,
    visibility: "public",
    feedback: {
      humanFeedback: "negative",
      humanFeedbackType: "charting",
      humanFeedbackSubType: "incorrectChart",
      // The feedback form offers only categories that fit this plan.
      metadata: JSON.stringify({ executionPlan: ["chart"] }),
      humanFeedbackComment: "The shares do not add up to the 334 returns of June",
      humanFeedbackProvidedBy: userIds.samir,
      adminChecked: false,
    },
    texts: [
      "How did returns develop this quarter?",
      `Returns fell by a fifth, mostly thanks to the new size guide for packs.

| Month | Orders | Returns | Share |
|---|---:|---:|---:|
| April | 3,412 | 287 | 8.4 % |
| May | 4,105 | 304 | 7.4 % |
| June | 4,980 | 334 | 6.7 % |

\`\`\`mermaid
pie title Why articles came back in June
  "Wrong size" : 131
  "Changed my mind" : 98
  "Damaged" : 64
  "Late" : 41
\`\`\`

The share of month $m$ is $r_m = \\frac{\\text{returns}}{\\text{orders}}$. Only "Damaged" has grown, from 48 to 64.`,
    ],
  },
  {
    name: "Script for overdue refunds",
    agent: "developer",
    by: "ines",
    days: 3,
    visibility: "public",
    feedback: {
      humanFeedback: "neutral",
      // A category that no list contains.
      humanFeedbackType: "code",
      humanFeedbackProvidedBy: userIds.ines,
      adminChecked: false,
    },
    texts: [
      "Write a query that lists returns without a refund after five working days.",
      `This only reads, so you can try it on the live database:

\`\`\`sql
select r.number, r.received_on, o.customer_email
from returns r
join orders o on o.number = r.order_number
where r.refunded_on is null
  -- Seven calendar days are five working days.
  and r.received_on < current_date - interval '7 days'
order by r.received_on;
\`\`\`

To run it each morning, add it as a scheduled job and let it write to the finance team.`,
      "And as a function in the shop's code?",
      `\`\`\`ts
export const overdueRefunds = (returns: Return[], today = new Date()) =>
  returns.filter(({ refundedOn, receivedOn }) => !refundedOn && workingDaysBetween(receivedOn, today) > 5);
\`\`\``,
    ],
  },
  {
    name: "Delivery to Switzerland",
    agent: "desk",
    by: "mia",
    days: 6,
    feedback: {
      humanFeedback: "negative",
      humanFeedbackType: "documentation",
      humanFeedbackSubType: "outdatedDocumentation",
      metadata: JSON.stringify({ executionPlan: ["documentation"] }),
      humanFeedbackComment: "Customs are faster since May: three to five days",
      humanFeedbackProvidedBy: userIds.mia,
      adminResolution: "Corrected in the handbook",
      adminChecked: true,
      autoTune: true,
    },
    texts: [
      "How long does a parcel to Zurich take, and what does it cost?",
      "**Five to eight working days**, because of customs. Shipping is free from 60 euros on; below that it costs 9.90 euros.",
    ],
  },
  {
    name: "Notes for the yearly talks",
    agent: "desk",
    by: "samir",
    days: 8,
    texts: [
      "Help me to prepare the yearly talks with the support team.",
      "Gladly. Begin each talk with what went well, name *one* thing to change, and agree on a date to look at it again.",
    ],
  },
  {
    name: "Broken tent pole",
    agent: "desk",
    by: "mia",
    days: 0.1,
    visibility: "widget",
    handedOffToHuman: true,
    externalParticipantId: "karin@customer.example",
    texts: [
      "My tent pole broke and I want to talk to a person.",
      "Of course. I have told the team; somebody will write to you here within the hour.",
    ],
  },
  { name: "New Chat", agent: "planner", by: "olivia", days: 12, visibility: "public", texts: [] },
];

/**
 * Looks up by position: `seededPeople` must list the people in the order of the keys in `userIds`,
 * or a chat gets another person as its owner. An unknown id gives the index -1 and so undefined.
 */
const subOf = (id: string) => seededPeople[Object.values(userIds).indexOf(id)]?.sub;

/**
 * `texts` and `feedback` are taken out here so that they do not end up in the chat record. What
 * remains in `fields`, such as the name, is spread last and replaces the defaults: "private" holds
 * only where a conversation sets no `visibility`.
 */
function chatOf({ agent, by, days, texts, feedback, ...fields }: Conversation, index: number): NewRecord<"Chat"> {
  const createdAt = daysAgo(days);
  return {
    id: recordId("Chat", index + 1),
    workspaceID,
    createdAt,
    creationTime: secondsOf(createdAt),
    owner: subOf(userIds[by]),
    createdBy: userIds[by],
    primaryRole: agentIds[agent],
    plannerAgent: agentIds[agent],
    visibility: "private",
    allowMultipleRoles: false,
    isAIReplying: false,
    ...fields,
  };
}

function messagesOf({ agent, by, days, texts, feedback }: Conversation, index: number): NewRecord<"ChatMessage">[] {
  // The same arguments as in `chatOf`, which is what ties the messages to their chat.
  const chatID = recordId("Chat", index + 1);
  const begin = secondsOf(daysAgo(days));
  return texts.map((text, turn) => {
    // Turns count from 0 and the user begins, so turns 1, 3 and so on are the agent's.
    const isAI = turn % 2 === 1;
    // An agent's message has an `agentID` and a status, a user's message has a `userID` and that
    // person's name as its role.
    const author = isAI
      ? { agentID: agentIds[agent], role: "assistant", status: "fulfilled" as const }
      : { userID: userIds[by], role: nameOf(userIds[by]) };
    // Messages follow each other 40 seconds apart, which keeps them in order. The fourth one comes
    // 120 seconds after the first, so even the chat of 0.02 days ago ends in the past.
    const creationTime = begin + turn * 40;
    // Derived from the whole seconds, so that both fields name the same moment.
    const createdAt = new Date(creationTime * 1000).toISOString();
    // The feedback object for the last text, otherwise false or undefined. Spreading either of
    // those adds no fields.
    const judgement = turn === texts.length - 1 && feedback;
    return { chatID, workspaceID, text, isAI, creationTime, createdAt, ...author, ...judgement };
  });
}

/**
 * A constant, unlike the functions above, so it has to stand before the seed below, which calls
 * `messagesOf` while the module loads.
 */
const nameOf = (id: string) => seededPeople[Object.values(userIds).indexOf(id)]?.name;

/**
 * `flatMap` joins the messages of all chats into one list. "New Chat" has no texts and adds none,
 * so 7 chats give 16 messages.
 */
export const chatSeed: Seed = {
  Chat: conversations.map(chatOf),
  ChatMessage: conversations.flatMap(messagesOf),
};
