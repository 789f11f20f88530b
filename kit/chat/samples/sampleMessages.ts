import type { ChatViewMessage } from "../ChatViewMessage";

const nine = 1_780_560_000;
let minutes = 0;

type Rest = Omit<Partial<ChatViewMessage>, "text">;

function message(text: string, rest: Rest): ChatViewMessage {
  minutes += 3;
  return { _id: `m${minutes}`, text, createdAt: nine + minutes * 60, ...rest };
}

export const reader = { id: "u1", name: "emma" };

export const question = (text: string, rest?: Rest) => message(text, { user: { id: "u1", name: "emma" }, ...rest });

export const answer = (text: string, rest?: Rest) =>
  message(text, { user: { id: null, name: "assistant", agentName: "Contract reviewer" }, ...rest });

export const supplierTable = `Three of the eleven contracts allow a rise before December. **Halden Freight** is the urgent one: its notice period ends in 26 days.

| Supplier | Allowed rise | Notice by | Clause |
|---|---|---|---|
| Halden Freight | up to 4.5% | 30 Jun 26 | 7.2 |
| Brenner Paper | consumer price index | 31 Aug 26 | 11.1 |
| Ostra Cold Storage | up to 3% | 15 Sep 26 | 5.4 |`;

export const reminderCode = `\`\`\`python
for supplier, last_day in notice_dates.items():
    remind(on=last_day - timedelta(days=14), text=f"Give notice to {supplier}")
\`\`\`

Each reminder comes two weeks before the last day, so that legal still has time to`;

export const conversation: ChatViewMessage[] = [
  question("Which of the northern suppliers raise prices this year, and when do we have to give notice?"),
  answer(supplierTable, {
    humanFeedback: "positive",
    metadata: {
      sources: [{ id: "c1" }],
      duration: 3.456,
      fnDetails: [
        { name: "findContracts", type: "api", description: "Reads the contracts" },
        { type: "nextQuestion", response: "Draft the notice to Halden Freight" },
      ],
    },
  }),
  question("Give me a reminder for these dates that I can put into our calendar job."),
  answer(`${reminderCode} ⚫`),
];

/** Many messages of many lines. */
export function longConversation(count: number): ChatViewMessage[] {
  const paragraph = `${"The carrier answers for the goods until somebody at the gate has signed for them. ".repeat(4)}\n\n`;
  return Array.from({ length: count }, (_, number) => ({
    ...(number % 2 ? answer : question)(""),
    _id: `long ${number}`,
    createdAt: nine + number * 1800,
    text:
      number % 2
        ? `### Clause ${number}\n\n${paragraph}${supplierTable}\n\n- first\n- second\n\n${paragraph.repeat(3)}`
        : `Clause ${number}?`,
  }));
}
