/*
 * Supplies one small document for each case of training data: labelled sentences, a question with
 * its answer, conversations, an imported file and a pair of preferred and rejected answers.
 * Helpers build the blocks, a list holds what differs between the documents, and the exported
 * function adds the common fields. It spreads the entry last, so a value in the list replaces the
 * default: one conversation has the scope "validation", and the imported file has `null` for its
 * topics instead of an empty list.
 */
import type { Block, Run, TrainingDocument } from "../services/documents/TrainingDocument";
import { seedId, topicIds, userIds, workspaceIds } from "./ids";

/**
 * Spelt in lower case like the field of a document, unlike the `workspaceID` of records. It is
 * also part of the path of the imported file.
 */
const workspaceid = workspaceIds.support;

const title = (text: string): Block => ({ type: "title", children: [{ text }] });
/**
 * Takes blocks besides runs, because the older form of a label is a block inside the paragraph.
 */
const paragraph = (...children: (Run | Block)[]): Block => ({ type: "paragraph", children });
/** A labelled text as today's editor stores it. */
const labelled = (text: string, label: string): Run => ({ text, [label]: true, type: "__ner__" });

/**
 * What is said is in `COMPLETION_TRAINED`, not in `children`. `more` can add fields or replace the
 * ones before it, as the mark for a rejected answer does, but `children` comes later and stays
 * fixed.
 */
const turn = (ROLE: string, COMPLETION_TRAINED: string, more = {}): Block => ({
  type: "editable-void",
  is_conversational: true,
  ROLE,
  IS_SYSTEM: ROLE === "system",
  COMPLETION_TRAINED,
  ...more,
  children: [{ text: "" }],
});

const role = "You work at the service desk of an outdoor shop.";

/**
 * The position decides the id and the age: the first entry gets number 1 and was changed one hour
 * ago, the sixth six hours ago. Add new ones at the end, since a moved entry would take the id of
 * another. In `Entity` the numbers are start and end in `Sentence`, with the end not included:
 * "Karin" is 0 to 5 and "20377" is 37 to 42. They must be counted again when the sentence changes.
 */
const documents: Omit<TrainingDocument, "id" | "workspaceid" | "_lastChangedAt">[] = [
  {
    type: "nlpTraining",
    title: "Letters of spring",
    document: [
      title("Letters of spring"),
      {
        ...paragraph(
          labelled("Karin", "PERSON"),
          { text: " wants her money back for order " },
          labelled("20377", "ORDER"),
          { text: "." },
        ),
        INTENT: [{ name: "refund", confidence: 1 }],
        isParsed: true,
      },
      // A document of an early release, which stored a label as a separate piece.
      paragraph(
        { text: "Where is my parcel to " },
        { type: "ner", data: { coreNER: ["PLACE"] }, children: [{ text: "Bergen" }] },
        { text: "?" },
      ),
    ],
    rawtext: "Karin wants her money back for order 20377.\nWhere is my parcel to Bergen?",
    trainingdata: {
      data: [
        {
          Scope: "ALL",
          Sentence: "Karin wants her money back for order 20377.",
          Intent: ["refund"],
          Entity: [
            ["PERSON", 0, 5],
            ["ORDER", 37, 42],
          ],
          UniqueEntities: ["PERSON", "ORDER"],
        },
      ],
    },
  },
  {
    type: "readComprehensionTraining",
    title: "Questions about returns",
    document: [
      title("Questions about returns"),
      paragraph({ text: "A return is possible for sixty days from the day of delivery." }),
      {
        type: "editable-void",
        QUESTION_TRAINED: "How long can something be returned?",
        ANSWER_TRAINED: "Sixty days",
        children: [{ text: "" }],
      },
    ],
    rawtext: "A return is possible for sixty days from the day of delivery.",
  },
  {
    type: "conversationalTraining",
    title: "A tent comes back",
    document: [
      title("A tent comes back"),
      turn("system", role),
      turn("user", "I put my tent up once. Can it come back?"),
      turn("assistant", "Yes, within sixty days. Shall I send you the label?"),
      paragraph({ text: "" }),
    ],
    rawtext: "",
    topics: [topicIds.returns],
  },
  {
    type: "conversationalTraining",
    title: "Express to Norway",
    scope: "validation",
    document: [
      title("Express to Norway"),
      turn("system", role),
      turn("user", "What does express to Oslo cost?"),
      turn("assistant", "14 euros, and it arrives on the next working day."),
      paragraph({ text: "" }),
    ],
    rawtext: "",
    topics: [topicIds.delivery],
  },
  {
    type: "conversationalTraining",
    title: "chats of may",
    external_path: `s3://files-to-import-loc-prod/gen_ai_training/${workspaceid}/chats.jsonl`,
    source: "dataImporter",
    topics: null,
  },
  {
    type: "generativeTraining",
    title: "An angry customer",
    document: [
      title("An angry customer"),
      turn("user", "My parcel is a week late!"),
      turn("assistant", "Your parcel was lost. A new one leaves today and arrives on Thursday.", {
        IS_DPO: true,
        NON_PREFERRED_COMPLETION_TRAINED: "Unfortunately we are very sorry for any inconvenience.",
      }),
      paragraph({ text: "" }),
    ],
    rawtext: "",
    topics: [topicIds.team],
  },
];

/** Documents for fine-tuning, which the knowledge hub doesn't list. */
export const trainingDocuments = (): TrainingDocument[] =>
  documents.map((document, index) => ({
    id: seedId(63, index + 1),
    workspaceid,
    scope: "training",
    status: "draft",
    topics: [],
    userID: userIds.ines,
    _lastChangedAt: Date.now() - (index + 1) * 3_600_000,
    ...document,
  }));
