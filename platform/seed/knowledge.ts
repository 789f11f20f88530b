/*
 * Fills the knowledge hub of the support workspace with documents and with the topics, labels,
 * folders, words and sites around them. The records are built once, when the module loads, while
 * the documents come from a function that builds them anew on each call, with times counted back
 * from that moment. Documents refer to folders and topics by id, and both sides take these ids
 * from the same helpers. Some entries are deliberately uneven, such as a folder id without a
 * folder, so that code which reads them meets such cases.
 */
import { handbookDocuments } from "../services/documents/handbookDocuments";
import type { TrainingDocument } from "../services/documents/TrainingDocument";
import { recordId, seedId, topicIds, userIds, workspaceIds } from "./ids";
import { daysAgo, type Seed } from "./Seed";
import { trainingDocuments } from "./trainingDocuments";

/**
 * Records call this field workspaceID, but documents spell it workspaceid, so the shorthand used
 * for records would not fill it in a document.
 */
const workspaceID = workspaceIds.support;

/**
 * The id is passed in because documents name their topics by id; the labels below are given none.
 */
const topic = (id: string, label: string, backgroundColor: string, emoji: string, description: string) => ({
  id,
  label,
  backgroundColor,
  emoji,
  description,
  type: "topic" as const,
  workspaceID,
});

/**
 * The chapters and notes below take their topics from topicIds, so an entry removed here would
 * leave their references without a record.
 */
export const topics = [
  topic(topicIds.default, "DEFAULT", "#FF934F", "📁", "What belongs to no other topic"),
  topic(topicIds.returns, "Returns", "#4D9DE0", "📦", "Returns, refunds, warranty and repairs"),
  topic(topicIds.delivery, "Delivery", "#3BB273", "🚚", "Shipping, carriers and addresses"),
  topic(topicIds.products, "Products", "#E1BC29", "⛺", "Tents, packs, stoves and how to care for them"),
  topic(topicIds.team, "Team", "#7768AE", "🧭", "How we work and whom to call"),
];

/**
 * Each entry is label, colour, description and emoji, in that order. The first three are plain
 * strings, so the compiler does not notice when two are swapped. Intents leave out the emoji,
 * which then is undefined.
 */
const labels = (type: "ner" | "intent", entries: [string, string, string, string?][]) =>
  entries.map(([label, backgroundColor, description, emoji]) => ({
    ...{ label, backgroundColor, description, emoji },
    ...{ type, workspaceID },
  }));

/**
 * The number alone gives the id, so documents and subfolders can refer to a folder before the list
 * of folders is built. Nothing checks that it exists: 99 gives a well-formed id, though the list
 * ends at 6.
 */
const folderId = (number: number) => recordId("Folders", number);

/**
 * The folders of the handbook's chapters. One chapter has no folder, and the folder of another was deleted long ago.
 */
const filing: Partial<TrainingDocument>[] = [
  { folderid: folderId(1), topics: [topicIds.returns] },
  { folderid: folderId(1), topics: [topicIds.delivery] },
  { folderid: folderId(1), topics: [topicIds.returns, topicIds.products] },
  { folderid: "mrcRoot", topics: [topicIds.default] },
  { folderid: null, topics: [topicIds.team] },
  { folderid: folderId(99), topics: [topicIds.team] },
];

/**
 * The number sets both the id and the age: note 3 was changed three minutes before the call, so
 * lower numbers are newer. Each line of rawtext becomes a paragraph after the title, which gives
 * returns.csv five blocks for its four lines. The spread of rest comes last and can replace any of
 * this, as note 12 does with its id and its blocks.
 */
const note = (number: number, title: string, rawtext: string, rest: Partial<TrainingDocument>): TrainingDocument => ({
  id: seedId(61, number),
  workspaceid: workspaceID,
  type: "readComprehensionContent",
  title,
  rawtext,
  document: [
    { type: "title", children: [{ text: title }] },
    ...rawtext.split("\n").map((text) => ({ type: "paragraph", children: [{ text }] })),
  ],
  topics: [topicIds.products],
  status: "published",
  embedding_status: "ready",
  completion_percentage: 100,
  userID: userIds.tomas,
  _lastChangedAt: Date.now() - number * 60_000,
  ...rest,
});

/**
 * Gives the full address with the bucket, whereas refundScript in integrations.ts holds only the
 * part after it.
 */
const storedAs = (name: string) => `s3://files-to-import-loc-prod/imported_doc_files/${workspaceID}/${name}`;

/**
 * The chapters are filed by position, so their order must match that of filing; a chapter past its
 * sixth entry would stay as it is, since spreading undefined adds nothing. The numbers of the
 * notes must be unique, and 6, 7 and 8 are also fixed in documentIds. The two books take 8 and 9
 * from their index.
 */
export const seededDocuments = (): TrainingDocument[] => [
  ...handbookDocuments(workspaceID).map((document, index) => ({
    ...document,
    userID: userIds.tomas,
    ...filing[index],
  })),
  // Two documents with the same name, in different folders.
  note(1, "Care instructions", "Brush off dry dirt, then wash by hand in lukewarm water.\nNever use softener.", {
    folderid: folderId(3),
  }),
  note(2, "Care instructions", "Hang sleeping bags loosely; never store them in their stuff sacks.", {
    folderid: folderId(4),
  }),
  note(3, "Packing list for the trade fair", "Two tents, one stove, 300 catalogues.\nTomas brings the banner.", {
    folderid: folderId(2),
    status: "draft",
    embedding_status: "draft",
    completion_percentage: 0,
  }),
  note(4, "Is the Fjell 2 free-standing?", "Yes. It needs four pegs only when it is windy.", {
    type: "questionAnswering",
    folderid: "qaRoot",
  }),
  note(5, "returns.csv", "order,days\n20377,6\n20381,4\n20418,1", {
    type: "readComprehensionFile",
    folderid: "mrcRoot",
    external_path: storedAs("returns.csv"),
  }),
  note(6, "refunds", "total = sum(row.amount for row in rows)\nprint(total)", {
    type: "readComprehensionFile",
    folderid: "mrcRoot",
    external_path: storedAs("refunds.py"),
  }),
  note(7, "Size guide", "Measure your back from the seventh vertebra down to the top of your hips.", {
    folderid: folderId(2),
  }),
  // One book with the highest number of pages for which pictures can be extracted, and one with a page more.
  ...["handbook", "catalogue"].map((title, index) =>
    note(8 + index, title, `The ${title} as it was printed`, {
      type: "readComprehensionPdf",
      folderid: folderId(2),
      extract_images: index === 0,
      external_path: storedAs(`${title}.pdf`),
    }),
  ),
  note(10, "notice", "Closed on Friday", {
    type: "readComprehensionFile",
    folderid: folderId(1),
    external_path: storedAs("notice.html"),
  }),
  note(11, "summary", "Three are waiting.", {
    type: "readComprehensionFile",
    folderid: "mrcRoot",
    external_path: storedAs("summary.md"),
  }),
  // Content that only older editors could create. The id is a number, as ids once were.
  note(12, "Checklist for the fair", "Banner\nCatalogues", {
    id: "4711",
    folderid: folderId(5),
    topics: null,
    document: [
      { type: "title", children: [{ text: "Checklist for the fair" }] },
      { type: "todo", checked: true, children: [{ text: "Order the banner" }] },
      { type: "todo", checked: false, children: [{ text: "Pack 300 catalogues" }] },
      {
        type: "table",
        children: [
          ["Day", "Who"],
          ["Friday", "Tomas"],
          ["Saturday", "Mia and Samir"],
        ].map((cells) => ({
          type: "table-row",
          children: cells.map((text) => ({ type: "table-cell", children: [{ text }] })),
        })),
      },
    ],
  }),
  note(13, "Draft of the spring letter", "Spring is here, and so is the new Fjell.", { folderid: "canvasRoot" }),
  ...["returns", "delivery"].map((page, index) => {
    // Serves as the title and as the external path, so a page is listed under its own address.
    const address = `https://www.northwind.example/help/${page}`;
    const text = `What our customers read about ${page} in the shop.`;
    // The two pages get the numbers 14 and 15. A third would get 16, which the web page below
    // already has.
    return note(14 + index, address, text, { type: "readComprehensionUrl", external_path: address });
  }),
  // A page that an agent has found on the web. The search finds it, but no list shows it.
  note(16, "https://journal.northwind.example/tents-in-the-wind", "How to pitch a tent in a storm at night", {
    type: "webSearch",
  }),
  note(17, "letter", "A new pole is on its way to you.", {
    type: "readComprehensionFile",
    folderid: folderId(1),
    external_path: storedAs("letter.docx"),
  }),
  ...trainingDocuments(),
];

/**
 * The maps add what the entries of a list share, after the spread, so an entry can't override it.
 * Sites hold their topics as JSON text, while documents hold an array. The percentage of a site is
 * written by hand and has to fit its page counts: 31 of 86 pages is 36.
 */
export const knowledgeSeed: Seed = {
  EntityAI: [
    ...topics,
    ...labels("ner", [
      ["PERSON", "#E25241", "Somebody's name", "🙋"],
      ["PLACE", "#4053AE", "A town, country or address", "📍"],
      ["TIME", "#6D6F74", "A day or an hour", "📅"],
      ["ORDER", "#009688", "An order number", "🧾"],
      ["ARTICLE", "#8F2D56", "Something that the shop sells", "⛺"],
    ]),
    ...labels("intent", [
      ["refund", "#218380", "Wants money back"],
      ["delivery_status", "#73D2DE", "Asks where a parcel is"],
      ["complaint", "#D81159", "Is not content"],
    ]),
  ],
  Folders: [
    { id: folderId(1), name: "Policies", parent: "root" },
    { id: folderId(2), name: "Products", parent: "root" },
    { id: folderId(3), name: "Tents", parent: folderId(2) },
    { id: folderId(4), name: "Sleeping bags", parent: folderId(2) },
    // Older folders have no parent.
    { id: folderId(5), name: "Trade fairs", parent: "" },
    { id: folderId(6), name: "Archive" },
  ].map((folder) => ({ ...folder, workspaceID, status: "active" })),
  DictionaryItem: [
    { sourceText: "guy line", targetText: "Abspannleine", targetLanguage: "de", pos: "noun" },
    { sourceText: "groundsheet", targetText: "tältunderlag", targetLanguage: "sv", pos: "noun" },
    { sourceText: "free-standing", targetText: "autoportante", targetLanguage: "fr", description: "Of a tent" },
  ].map((item) => ({ ...item, sourceLanguage: "en", workspaceID })),
  Site: [
    {
      name: "Shop",
      url: "https://www.northwind.example",
      status: "active" as const,
      scapablePages: 214,
      scrapedPagesCount: 214,
      completion_percentage: 100,
      lastScraped: daysAgo(2),
    },
    {
      name: "Journal",
      description: "Tips and reports from our customers",
      url: "https://journal.northwind.example",
      status: "inProgress" as const,
      scapablePages: 86,
      scrapedPagesCount: 31,
      completion_percentage: 36,
      extractImages: true,
    },
    {
      name: "Partner shop",
      url: "https://partner.example",
      status: "tokenRequested" as const,
      validationToken: "velquora-verification=5eed-northwind",
      lastValidationRequested: daysAgo(1),
    },
  ].map((site) => ({ ...site, workspaceID, allowedPaths: ["/"], topics: JSON.stringify([topicIds.products]) })),
};
