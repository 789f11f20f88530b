import type { QuantumDocument, QuantumElement, QuantumNode } from "../documentValues";
import { SampleEditor } from "../samples/SampleEditor";
import { block, conversation, markedLetters, paragraph, sampleLabels } from "../samples/sampleDocuments";

const run = (text: string, marks = {}): QuantumNode => ({ text, ...marks });
const named = (type: string, character: string): QuantumElement => ({ ...block(type), character });
const intents = ["Complaint", "Delivery delay", "Payment reminder", "Request a quote"].map((label) => ({
  id: label,
  label,
}));
const picture = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" width="720" height="190"><rect width="720" height="190" fill="#edf3f8"/>
  <rect x="20" y="20" width="680" height="80" fill="#fff" stroke="#c9d8e6"/></svg>`,
)}`;

const everything: QuantumDocument = [
  block("title", "Everything that a text can hold"),
  paragraph(
    run("Bold", { bold: true }),
    run(", "),
    run("italic", { italic: true }),
    run(", "),
    run("underlined", { underline: true }),
    run(", "),
    run("code", { code: true }),
    run(", a "),
    { ...block("link", "link"), url: "https://example.com/" },
    run(" and "),
    run("linked words", { type: "link", url: "https://example.com/" }),
    run(", "),
    named("MENTION", "Mara Ostrell"),
    run(" about "),
    named("TAG", "carriers"),
    run("."),
  ),
  paragraph(
    ...["Red", "Green", "Yellow", "Blue"].flatMap((colour) => [
      run(colour, { [`highlight${colour}`]: true }),
      run(" "),
      run(colour, { [`font${colour}`]: true }),
      run(" "),
    ]),
  ),
  ...["one", "two", "three", "four", "five", "six"].map((level) => block(`heading-${level}`, `Heading ${level}`)),
  block("block-quote", "Accepted under reserve: pallets 4 and 5 measured 7.1 °C."),
  block("bulleted-list", block("list-item", "Seals"), block("list-item", "Waybills 📦 and 🌡️")),
  { ...block("todo", "Replace the thermometer at gate 3"), checked: true },
  { ...block("todo", "Agree on who reads the recorder at night"), checked: false },
  { ...block("image"), url: picture },
  { ...block("image"), url: "1700000000000gate.png", isPrivate: true, isLoading: true },
  { ...block("image"), url: "1700000000000lost.png", isPrivate: true },
  { ...paragraph("In the middle"), textAlign: "center" },
  { ...paragraph("At the right"), textAlign: "right" },
  paragraph("يجب قياس درجة الحرارة قبل فتح الأبواب."),
];
export const Everything = () => <SampleEditor value={everything} style={{ height: 1300 }} />;

export const Entities = () => (
  <SampleEditor
    value={[
      ...markedLetters,
      paragraph("From the old days: ", { ...block("ner", "Brenner Cold Lines"), data: { coreNER: ["CARRIER"] } }, "."),
    ]}
    NERStyles={sampleLabels}
    IntentStyles={intents}
    trainMode
  />
);

const passage = paragraph(
  "Waiting time is counted from the 25th minute after the lorry has reached its gate. The gate's own clock counts.",
);
const question = (properties: Record<string, unknown>) => ({ ...block("editable-void"), ...properties });
export const Questions = () => (
  <SampleEditor
    trainAnswerMode
    isNERToolBarVisible={false}
    value={[
      block("title", "Waiting time at the gates"),
      passage,
      question({ QUESTION_TRAINED: "From when on is waiting time paid?", ANSWER_TRAINED: "From the 25th minute." }),
      paragraph("An invoice for waiting time needs the sheet that both have signed."),
      question({
        QUESTION_TRAINED: "What must an invoice have with it?",
        ANSWER_TRAINED: "The sheet that the driver and somebody at the gate have signed, and the number of the gate.",
        CONTEXT: "An invoice needs the signed sheet.",
        IS_VALID: false,
      }),
    ]}
  />
);

const pair = question({
  is_conversational: true,
  ROLE: "assistant",
  IS_DPO: true,
  COMPLETION_TRAINED: "Clause 7.2 allows a surcharge after written notice of 30 days. Could you send it to me?",
  NON_PREFERRED_COMPLETION_TRAINED: "I am sorry for the trouble! We will of course pay the surcharge.",
});
const completion = question({ COMPLETION_TRAINED: "From the 25th minute.", SYS_PROMPT: "Answer in one sentence." });
export const Conversation = () => (
  <SampleEditor
    trainGenerationMode
    isNERToolBarVisible={false}
    value={[...conversation, pair, passage, completion, paragraph()]}
    style={{ height: 1000 }}
  />
);

export const Answers = () => (
  <SampleEditor
    answerMode
    forceTitle={false}
    isNERToolBarVisible={false}
    baseDocumentRedirectLink="answerer"
    style={{ height: 300 }}
    value={[
      {
        ...paragraph("From when on is waiting time paid?"),
        isParsed: true,
        ANSWERS: [
          { answer: "From the 25th minute", documentId: "12" },
          { answer: "After the first hour", documentId: "15" },
        ],
      },
      paragraph("Who signs the sheet?"),
      { ...paragraph("The driver and somebody at the gate."), isAnswer: true },
    ]}
  />
);

export const Analysis = () => (
  <SampleEditor
    autoAnalysisMode
    isIntentToolBarVisibile
    isNERToolBarVisible={false}
    loggedUser={{ user_nickname: "Mara Ostrell" }}
    style={{ height: 300 }}
    value={[
      block("title", "After the meeting"),
      {
        ...paragraph("I call Halden Freight tomorrow"),
        INTENT: [{ name: "TASK", confidence: 0.9 }],
        PRIORITY: [{ name: "HIGH", confidence: 1 }],
        PERSON: [{ text: "I", is_main_person: "Yes" }],
        TIME: [{ value: "09-14-2027" }],
      },
      { ...paragraph("The recorder may fail at night"), INTENT: [{ name: "RISK", confidence: 1 }] },
      paragraph("Nothing was found here"),
    ]}
  />
);
